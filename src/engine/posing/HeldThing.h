#pragma once

#include "engine/posing/Pose.h"

class SceneObject;

/// What a figure holds in this frame. The active objects `RightHand`, `LeftHand` and `Magazine` in it are the anchors
/// for the fists; an object `LooseMagazine` beside the last one comes out with the left fist.
class HeldThing
{
public:
    /// Looks through all that lies below an object.
    explicit HeldThing(const SceneObject& holder);

    /// Moves the loose magazine, if there is one, as far as a key leads the fist from its anchor.
    void PullMagazine(const PoseKey& key) const;

    /// In the space of the holder.
    Grips Fists;

private:
    void FindAnchors(const SceneObject& object, const JointPose& place, const glm::vec3& scale);

    const SceneObject* m_Magazine = nullptr;
};
