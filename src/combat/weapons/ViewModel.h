#pragma once

#include "engine/animation/Animator.h"
#include "engine/scene/SceneObject.h"

class BaseAvatar;
class Clip;
class Rig;

/// A weapon or a kit as the local player sees it: a model that hangs at his head, and the hands that hold and move it.
/// Any of its parts may be missing.
class ViewModel
{
public:
    Ref<SceneObject> Model;
    Ref<SceneObject> Right; ///< what each hand holds of it
    Ref<SceneObject> Left;
    Ref<Animator> ModelAnimator;
    Asset<AnimatorData> HandsAnimationController;
    Asset<Clip> Hold; ///< how the hands hold it
    glm::vec3 PositionOffset{0};

    /// Hangs the model at the avatar's head, hidden, and takes his hands.
    void Attach(const BaseAvatar& avatar);

    /// Takes the model back below the object that it came with, hidden.
    void Detach(SceneObject& owner);

    /// Puts the model into the hands, and lets both begin with a state of their animators.
    void Show(const AnimatorName& state) const;

    /// Takes the model out of the hands.
    void Hide() const;

    /// Those of the two animators that there are.
    std::vector<Ref<Animator>> Animators() const;

    /// Sets a parameter of those that have it.
    void Set(const AnimatorName& parameter, float value) const;

    /// Lets the hands bob as fast as the player walks.
    void Walk() const;

    /// Turns hands and model about the eye, by angles in degrees.
    void Sway(const glm::vec3& angles) const;

    DESCRIBE(ViewModel, Model, Right, Left, ModelAnimator, HandsAnimationController, Hold, PositionOffset)

private:
    Lease<Animator> m_HandsAnimator;
    Lease<Rig> m_Rig;
};
