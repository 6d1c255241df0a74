#include "engine/ui/Slider.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/Rect.h"

#include <cmath>

static constexpr float STEPS = 20;        ///< of a gamepad, from one end to the other
static constexpr float SAME_VALUE = 1e-5; ///< in lengths of the range: an answer that sets the value anew ends there

void Slider::OnCreate()
{
    Selectable::OnCreate();
    m_Value = Fit(m_Value);
    ShowValue();
}

float Slider::Fit(float value) const
{
    if (m_IsWhole)
        value = std::round(value);
    return value > m_Min ? std::min(value, std::max(m_Min, m_Max)) : m_Min;
}

void Slider::SetValue(float value)
{
    value = Fit(value);
    if (std::abs(value - m_Value) <= SAME_VALUE * (m_Max - m_Min))
        return;
    m_Value = value;
    ShowValue();
    Changed(value);
}

void Slider::ShowValue() const
{
    const float part = m_Max > m_Min ? (m_Value - m_Min) / (m_Max - m_Min) : 0;
    if (m_Fill)
        m_Fill->SetFill(part);
    if (m_Knob)
        m_Knob->SetAnchor({{part, 0.5}, {part, 0.5}});
}

void Slider::SetValueAt(glm::vec2 point)
{
    auto& bar = m_Fill ? m_Fill->Frame() : Rect::Of(Object());
    const auto area = bar.Local();
    const float passed = bar.Object().PointFromWorld({point, 0}).x - area.Min.x;
    if (IsUsable() && area.Size().x > 0)
        SetValue(m_Min + (m_Max - m_Min) * passed / area.Size().x);
}

void Slider::OnClick(const Touch& touch)
{
    Selectable::OnClick(touch);
    SetValueAt(touch.Position);
}

void Slider::OnDrag(const Touch& touch)
{
    Selectable::OnDrag(touch);
    SetValueAt(touch.Position);
}

bool Slider::TakesDrag(glm::vec2 way) const
{
    return std::abs(way.x) > std::abs(way.y) && IsUsable();
}

bool Slider::TakeStep(glm::ivec2 step)
{
    const float length = (m_Max - m_Min) / STEPS;
    if (step.x != 0)
        SetValue(m_Value + static_cast<float>(step.x) * (m_IsWhole ? std::max(std::round(length), 1.0f) : length));
    return step.x != 0;
}

COMPONENT(Slider)
