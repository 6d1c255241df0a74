/*
 * Keeps a widget's screen area registered with the input manager under a number of its own, from
 * enabling until disabling.
 */
#include "avatar/input/WidgetIgnoresTouch.h"

#include "avatar/input/InputManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Rect.h"

void WidgetIgnoresTouch::OnEnable()
{
    Component::OnEnable();
    if (!InputManager::IsInitialized())
        Log::Warning("Cannot add ignore rect, UserInput has not been initialized.", this);
    // Without an input manager this does nothing, and the area is added by the first late update
    // that finds one.
    Register();
}

void WidgetIgnoresTouch::OnLateUpdate()
{
    Component::OnLateUpdate();
    Register(); // the widget may have slid in, or the window have another size
}

void WidgetIgnoresTouch::OnDisable()
{
    Component::OnDisable();
    if (const auto input = InputManager::Instance())
        input->RemoveIgnoreRect(m_UIHash);
}

void WidgetIgnoresTouch::Register() const
{
    if (const auto input = InputManager::Instance())
        input->AddIgnoreRect(m_UIHash, Rect::Of(Object()));
}

COMPONENT(WidgetIgnoresTouch)
