#include "engine/ui/Widget.h"

#include "engine/ui/Layout.h"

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
    Layout::Invalidate();
}

void Widget::OnDetach()
{
    Component::OnDetach();
    Layout::Invalidate();
}
