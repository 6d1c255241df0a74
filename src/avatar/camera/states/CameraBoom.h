#pragma once

#include <glm/gtc/quaternion.hpp>

/// How far the camera stays behind what it follows: as far as the settings say, or less where something is in the way.
class CameraBoom
{
public:
    /// Takes the layers of what counts as in the way.
    explicit CameraBoom(int layerMask);

    float Distance = 0;       ///< metres, as below
    float TargetDistance = 0; ///< what it eases towards

    /// Lets a frame pass for a camera that looks in this way at a point.
    void Update(const glm::vec3& target, const glm::quat& rotation);

    /// A place from which a camera would look at a point, or one nearer to that if something is in the way.
    glm::vec3 BeforeWalls(const glm::vec3& target, const glm::vec3& place) const;

    /// The first side from which a camera that stands so far away and so much higher would see a point, in degrees from
    /// the world's forward axis; the one to begin with if there is none.
    float FindOpenSide(const glm::vec3& point, float distance, float height, float first) const;

private:
    float FreeDistance(const glm::vec3& target, const glm::vec3& way, float wanted) const;

    int m_LayerMask;
    float m_CollisionFactor; ///< the distance that was found free
};
