#pragma once

#include "engine/scene/SceneObject.h"

/// The way of a bullet to a locked target: it leaves along the muzzle, and arrives in that direction again.
class BulletCurve
{
public:
    BulletCurve(const Transform& muzzle, const glm::vec3& target);

    /// The point at a share of the way, from 0 to 1.
    glm::vec3 At(float share) const;

    /// Marks the curve in the world for a developer, and gives the object that holds the marks.
    Ref<SceneObject> DrawDebugTrajectory() const;

private:
    glm::vec3 m_Start;
    glm::vec3 m_End;
    glm::vec3 m_Control; ///< from the start to its control point, and from the end's to the end
};
