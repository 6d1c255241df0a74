/*
 * Adds SetGamepadAnimationUIItem to the interactable, animated controls below its object, once,
 * when it is created.
 */
#include "ui/views/UIGamepadAnimator.h"

#include "avatar/input/GamepadManager.h"
#include "engine/animation/Animator.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Selectable.h"
#include "menus/splash/SetGamepadAnimationUIItem.h"

void UIGamepadAnimator::OnCreate()
{
    Component::OnCreate();
    // Asked only here, so a gamepad that is connected later changes nothing for this object.
    if (!GamepadManager::HasGamepadConnected())
        return;
    for (const auto& control : Object().GetAllBelow<Selectable>(Which::All))
    {
        if (!control->IsInteractable() || control->Look() != ControlLook::Animation)
            continue;
        auto& object = control->Object();
        // The item goes only beside an animator; a control without one is logged and left as it
        // is.
        if (object.Get<Animator>())
            object.Add<SetGamepadAnimationUIItem>();
        else
            Log::Warning(Format("[{0}] Cannot find animator", object.Name), control.Get());
    }
}

COMPONENT(UIGamepadAnimator)
