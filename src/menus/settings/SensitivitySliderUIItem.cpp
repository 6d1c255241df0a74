#include "menus/settings/SensitivitySliderUIItem.h"

#include "core/util/MathUtil.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"

void SensitivitySliderUIItem::SetValue(float value)
{
    UpdateText(value);
    m_Slider->SetValue(value);
}

void SensitivitySliderUIItem::UpdateText(float value)
{
    if (m_Format.empty())
        m_Format = m_Title->Text();

    const float percent = MathUtil::Remap(value, m_MinValue, m_MaxValue, 0, 100);
    m_Title->SetText(Format(m_Format, std::lrint(percent))); // halves go to the even number
}

COMPONENT(SensitivitySliderUIItem)
