#pragma once

#include "combat/weapons/WeaponEnumerations.h"
#include "engine/scene/SceneObject.h"

class BaseAvatar;

/// The models that a figure holds in its hands, of a weapon or a kit; either may be missing.
struct HeldModels
{
    ::Handedness Handedness = ::Handedness::Right;
    Ref<SceneObject> Right;
    Ref<SceneObject> Left;

    /// Those that are there, the right one first.
    std::vector<Ref<SceneObject>> Present() const;

    /// Puts the models that the handedness names into the avatar's hands.
    void PutInHands(const BaseAvatar& avatar) const;

    /// Shows or hides the models.
    void SetActive(bool isActive) const;

    /// Takes the models back below the object that they came with, without the outline of their holder.
    void TakeBack(SceneObject& owner) const;

    DESCRIBE(HeldModels, Handedness, Right, Left)
};
