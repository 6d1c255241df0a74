#include "engine/ui/Widget.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Rect.h"

void Widget::OnEnable()
{
    Component::OnEnable();
    Layout::Invalidate();
}

void Widget::OnDisable()
{
    Component::OnDisable();
    Layout::Invalidate();
}

void Widget::OnAnimated()
{
    Component::OnAnimated();
    Rect::Of(Object()).Invalidate();
}

void Widget::OnDetach()
{
    Component::OnDetach();
    Layout::Invalidate();
}
