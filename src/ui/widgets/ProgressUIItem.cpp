/*
 * Turns progress and maximum into a text and one share, which goes to the bar and the image if
 * they are set; the text label must be.
 */
#include "ui/widgets/ProgressUIItem.h"

#include "engine/base/Format.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"

static constexpr std::string_view PROGRESS_MAX_TEMPLATE = "+{0}"; ///< the text without a maximum

void ProgressUIItem::SetProgress(int progress, int maxProgress)
{
    const bool hasMax = maxProgress != 0;
    m_ProgressText->SetText(Format(hasMax ? m_ProgressTextTemplate : PROGRESS_MAX_TEMPLATE, progress, maxProgress));

    // 3 of 10 gives 0.3, and 12 of 10 is passed on as 1.2. Without a maximum nothing is divided:
    // any progress above 0 fills the bar, otherwise it is empty.
    const float part = hasMax ? static_cast<float>(progress) / static_cast<float>(maxProgress) : progress > 0;
    if (m_ProgressBar)
        m_ProgressBar->SetValue(part);
    if (m_ProgressImage)
        m_ProgressImage->SetFill(part);
    if (m_ProgressMaxIndicator)
        m_ProgressMaxIndicator->SetActive(maxProgress > 0 && progress >= maxProgress);
}

COMPONENT(ProgressUIItem)
