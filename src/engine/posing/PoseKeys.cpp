/*
 * Blends joints and weighted keys, one by one or for a whole pose.
 */
#include "engine/posing/PoseKeys.h"

JointPose JointPose::Towards(const JointPose& other, float share) const
{
    // A quaternion and its negative are the same rotation; the nearer one gives the shorter turn.
    const auto nearer = dot(Rotation, other.Rotation) < 0 ? -other.Rotation : other.Rotation;
    return {mix(Position, other.Position, share), normalize(Rotation * (1 - share) + nearer * share)};
}

PoseKey PoseKey::Towards(const PoseKey& other, float share) const
{
    const float weight = glm::mix(Weight, other.Weight, share);
    if (weight <= 0)
        return {};
    // From weight 0 towards weight 1 by 0.25, the weight becomes 0.25 but the place is wholly the
    // other's, as 1 * 0.25 / 0.25 = 1.
    return {Place.Towards(other.Place, other.Weight * share / weight), weight};
}

void MixPoses(PoseKeys& pose, const PoseKeys& other, float share)
{
    for (std::size_t i = 0; i < pose.size(); ++i)
        pose[i] = pose[i].Towards(other[i], share);
}
