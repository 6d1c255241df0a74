#include "menus/splash/SetGamepadAnimationUIItem.h"

#include "engine/animation/Animator.h"
#include "engine/input/Input.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Selectable.h"

void SetGamepadAnimationUIItem::OnEnable()
{
    Component::OnEnable();
    if (Input::Gamepads().empty() || !Object().Get<Selectable>())
        return Destroy();
    Object().Get<Animator>()->Set("Gamepad", true);
}

COMPONENT(SetGamepadAnimationUIItem)
