/*
 * Runs a number to its target within m_CounterTime seconds while a popup with the difference
 * drifts away. Setup restarts the count and shows a popup; OnUpdate then advances both. Popups
 * keep their own time, so those of an earlier Setup move on after a new one.
 */
#include "ui/widgets/TimedCounterUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "engine/scene/Time.h"
#include "engine/ui/Label.h"
#include "engine/ui/Rect.h"

#include <cmath>

void TimedCounterUIItem::Setup(int valueFrom, int valueTo, std::function<void()> onCountdownDone)
{
    m_IsCounting = true;
    m_CurrentTime = 0;
    m_CurrentValue = valueFrom;
    m_TargetValue = valueTo;
    // The callback of a count that is given up is dropped without being called.
    m_OnCountdownDone = std::move(onCountdownDone);

    // Worked out in 64 bits, since two distant values can differ by more than an int holds. A
    // negative number brings its own sign, and no difference shows as "0".
    const int64_t difference = int64_t{valueTo} - valueFrom;
    ShowPopup((difference > 0 ? "+" : "") + std::to_string(difference));
}

void TimedCounterUIItem::ShowPopup(std::string text)
{
    auto popup = std::ranges::find_if(m_Popups, [](const auto& each) { return each.LifeTime <= 0; });
    if (popup == m_Popups.end())
        popup = m_Popups.insert(popup, {m_Popup->Instantiate(&Object())});
    popup->LifeTime = m_CounterTime;
    popup->Object->GetBelow<Label>(Which::All)->SetText(std::move(text));
    Rect::Of(*popup->Object).SetPosition({0, 0});
    popup->Object->SetActive(true);
}

void TimedCounterUIItem::OnUpdate()
{
    Component::OnUpdate();
    if (m_IsCounting)
        Count();
    MovePopups();
}

void TimedCounterUIItem::Count()
{
    m_CurrentTime += Time::Delta;
    m_IsCounting = m_CurrentTime < m_CounterTime;
    // The last step uses exactly 1, so the target is shown even if the frame ran past the time,
    // and a counter time of 0 never becomes a divisor.
    const double part = m_IsCounting ? m_CurrentTime / m_CounterTime : 1;
    const double value = std::lerp(static_cast<double>(m_CurrentValue), static_cast<double>(m_TargetValue), part);
    // Rounded down, halfway from 10 to 13 shows 11.
    m_TextLabel->SetText(std::to_string(static_cast<int>(std::floor(value))));
    // The member is emptied before the call, so the callback may start another Setup with a
    // callback of its own.
    if (!m_IsCounting && m_OnCountdownDone)
        std::exchange(m_OnCountdownDone, {})();
}

void TimedCounterUIItem::MovePopups()
{
    for (auto& [popup, lifeTime] : m_Popups)
    {
        if (lifeTime <= 0)
            continue;
        lifeTime -= Time::Delta;
        popup->LocalPosition += glm::vec3(m_PopupSpeed * Time::Delta, 0);
        popup->SetActive(lifeTime > 0);
    }
}

COMPONENT(TimedCounterUIItem)
