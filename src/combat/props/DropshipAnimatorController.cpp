/*
 * Turns two state names into the animator's single flag IsHovering, so "flying" is the flag set to
 * false.
 */
#include "combat/props/DropshipAnimatorController.h"

#include "engine/animation/Animator.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"

void DropshipAnimatorController::SetAnimationState(const std::string& state)
{
    if (state == "hovering" || state == "flying")
        Object().Get<Animator>()->Set("IsHovering", state == "hovering");
}

COMPONENT(DropshipAnimatorController)
