#include "menus/splash/SetGamepadAnimationUIItem.h"

#include "avatar/input/GamepadManager.h"
#include "engine/animation/Animator.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Selectable.h"

void SetGamepadAnimationUIItem::OnEnable()
{
    Component::OnEnable();
    if (!GamepadManager::HasGamepadConnected() || !Object().Get<Selectable>())
        return Destroy();
    Object().Get<Animator>()->Set("Gamepad", true);
}

COMPONENT(SetGamepadAnimationUIItem)
