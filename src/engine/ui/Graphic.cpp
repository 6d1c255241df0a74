/*
 * Asks for the object's Rect at creation, and reports a content size of zero unless a subclass
 * overrides that.
 */
#include "engine/ui/Graphic.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Rect.h"

Rect& Graphic::Frame() const
{
    return Rect::Of(Object());
}

glm::vec2 Graphic::ContentSize(float) const
{
    return {0, 0};
}

void Graphic::OnCreate()
{
    Component::OnCreate();
    Rect::Of(Object());
}
