/*
 * Opens and closes a page through its object's own active flag, which IsOpen reads back.
 */
#include "ui/widgets/BaseUITab.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"

void BaseUITab::Enable()
{
    Object().SetActive(true);
}

void BaseUITab::Disable()
{
    Object().SetActive(false);
}

bool BaseUITab::IsOpen() const
{
    return Object().IsActiveSelf();
}

COMPONENT(BaseUITab)
