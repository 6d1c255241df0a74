#pragma once

#include <array>
#include <glm/gtc/quaternion.hpp>
#include <glm/vec3.hpp>

/// A place and a direction within another one.
struct JointPose
{
    glm::vec3 Position{0};
    glm::quat Rotation{1, 0, 0, 0};

    /// A point or a joint that is given within this one, as seen from outside.
    glm::vec3 operator*(const glm::vec3& inner) const { return Position + Rotation * inner; }
    JointPose operator*(const JointPose& inner) const { return {*this * inner.Position, Rotation * inner.Rotation}; }

    /// What undoes the joint.
    JointPose Inverse() const { return {conjugate(Rotation) * -Position, conjugate(Rotation)}; }

    /// The joint that lies a share of the way to another.
    JointPose Towards(const JointPose& other, float share) const;
};

/// How clips turn and shift one bone or lead one hand, and how much say they have in it.
struct PoseKey
{
    JointPose Place;
    float Weight = 0;

    /// The key that lies a share of the way to another; one without weight lends nothing of its place.
    PoseKey Towards(const PoseKey& other, float share) const;
};

/// What clips can name: the bones of the skeleton, in its order, and then the leads of the left hand.
namespace Channel
{
enum Index : std::size_t
{
    Body,
    UpperBody,
    Head,
    Weapon,
    RightUpperArm,
    RightForearm,
    RightHand,
    LeftUpperArm,
    LeftForearm,
    LeftHand,
    RightUpperLeg,
    RightLowerLeg,
    RightFoot,
    LeftUpperLeg,
    LeftLowerLeg,
    LeftFoot,
    LeftGrip,
    Magazine,
    Count
};
}

/// A key for each channel.
using PoseKeys = std::array<PoseKey, Channel::Count>;

/// Takes a pose a share of the way to another.
void MixPoses(PoseKeys& pose, const PoseKeys& other, float share);
