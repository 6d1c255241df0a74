#pragma once

#include "engine/scene/Component.h"

class Label;
class Slider;

/// A slider with a label that tells in per cent how far it has gone.
class SensitivitySliderUIItem : public Component
{
public:
    /// Moves the slider, which tells of that as if the player had.
    void SetValue(float value);

    /// Lets the label tell of a value.
    void UpdateText(float value);

    DESCRIBE_AFTER(Component, SensitivitySliderUIItem, m_Title, m_Slider, m_MinValue, m_MaxValue, OnSliderValueChange)

private:
    void OnSliderValueChange(float value) { UpdateText(value); }

    Ref<Label> m_Title; ///< its text in scene data has a place for the number
    Ref<Slider> m_Slider;
    float m_MinValue = 0; ///< reads as 0 per cent
    float m_MaxValue = 1; ///< reads as 100

    std::string m_Format;
};
