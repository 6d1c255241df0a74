/*
 * Keeps the opacity given to SetAlpha between 0 and 1.
 */
#include "engine/ui/CanvasGroup.h"

#include "engine/scene/ComponentClass.h"

#include <algorithm>

void CanvasGroup::SetAlpha(float alpha)
{
    m_Alpha = std::clamp(alpha, 0.0f, 1.0f);
}

COMPONENT(CanvasGroup)
