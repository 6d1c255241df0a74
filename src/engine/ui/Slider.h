#pragma once

#include "engine/ui/Selectable.h"

class Image;
class Rect;

/// A bar on which the player chooses a value from left to right.
class Slider : public Selectable
{
public:
    float Value() const { return m_Value; }

    /// Sets the value, which its range bounds.
    void SetValue(float value);

    Event<float> Changed;

    DESCRIBE_AFTER(Selectable, Slider, m_Min, m_Max, m_IsWhole, m_Value, m_Fill, m_Knob, Changed)

protected:
    void OnCreate() override;
    void OnClick(const Touch& touch) override;
    void OnDrag(const Touch& touch) override;
    bool TakesDrag(glm::vec2 way) const override;
    bool TakeStep(glm::ivec2 step) override;

private:
    /// The nearest value that the slider can have.
    float Fit(float value) const;
    void SetValueAt(glm::vec2 point);
    void ShowValue() const;

    float m_Min = 0;
    float m_Max = 1;
    bool m_IsWhole = false; ///< takes on whole numbers only
    float m_Value = 0;
    Ref<Image> m_Fill; ///< filled as far as the value goes
    Ref<Rect> m_Knob;  ///< stands at the value
};
