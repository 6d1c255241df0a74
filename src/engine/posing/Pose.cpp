/*
 * Turns the keys of all channels into joints in one space. Chain places the bones from parent to
 * child, Shift then moves the whole figure to the ground or below the eye, and Grasp bends the
 * arms last, because it needs the final place of the shoulders. The right fist leads the weapon,
 * and the weapon leads the left fist unless a key takes that away.
 */
#include "engine/posing/Pose.h"

#include "engine/model/Skeleton.h"

#include <algorithm>
#include <limits>

struct Pose::Arm
{
    std::size_t Upper; ///< the forearm and the hand follow it in the skeleton
    JointPose Fist;    ///< in the hand
    glm::vec3 Elbow;   ///< the way that it bends to
};

// In metres: heel and toe in the foot, how far a knee stands out, and the chest as seen from the eye.
static const glm::vec3 SOLE[] = {{0, -0.1f, -0.07f}, {0, -0.1f, 0.19f}};
static constexpr float KNEE = 0.09f;
static const glm::vec3 CHEST_FROM_EYE{0, -0.76f, 0};

// Shares of an arm's length, between which its elbow has a way to bend.
static constexpr float LEAST_REACH = 0.1f;
static constexpr float MOST_REACH = 0.98f;

static glm::quat Pitched(float degrees)
{
    return glm::angleAxis(glm::radians(degrees), glm::vec3(1, 0, 0));
}

/// A vector's direction, or another one when it has none.
static glm::vec3 DirectionOr(const glm::vec3& vector, const glm::vec3& otherwise)
{
    const float size = length(vector);
    return size > 1e-4f ? vector / size : otherwise;
}

PoseKeys Pose::Rest()
{
    PoseKeys keys;
    // The weapon starts without weight, so Reach leaves the arms as Chain put them until a clip
    // gives it some.
    for (std::size_t i = 0; i < Channel::LeftGrip; ++i)
        keys[i].Weight = i == Channel::Weapon ? 0 : 1;
    return keys;
}

Pose Pose::OfFigure(const PoseKeys& keys, const Grips& grips, float pitch)
{
    Pose pose;
    pose.Chain(keys, pitch);
    float lowest = std::numeric_limits<float>::max();
    for (const auto knee : {Channel::RightLowerLeg, Channel::LeftLowerLeg})
        for (const auto& point : SOLE)
            lowest = std::min({lowest, (pose[knee + 1] * point).y, pose[knee].Position.y - KNEE});
    // Chain has already added the body key's height, but taking off the lowest point cancels it.
    // What remains is the height above the ground: a key of 0.3 lifts the lowest point to 0.3.
    pose.Shift({0, keys[Channel::Body].Place.Position.y - lowest, 0});
    const float aim = Skeleton::Shared().Bones[Channel::Weapon].Aim;
    pose.Grasp(keys, grips, {pose[Channel::UpperBody].Position, Pitched(pitch * aim)});
    return pose;
}

Pose Pose::FromEye(const PoseKeys& keys, const Grips& grips)
{
    Pose pose;
    pose.Chain(keys, 0);
    pose.Shift(CHEST_FROM_EYE - pose[Channel::UpperBody].Position);
    pose.Grasp(keys, grips, {});
    return pose;
}

void Pose::Chain(const PoseKeys& keys, float pitch)
{
    const auto& bones = Skeleton::Shared().Bones;
    for (std::size_t i = 0; i < Channel::LeftGrip; ++i)
    {
        const auto& bone = bones.at(i);
        const JointPose own{bone.At + keys[i].Place.Position, keys[i].Place.Rotation};
        // Reads the parent's joint, so a parent has to come before its children in the skeleton.
        m_Joints[i] = bone.Parent < 0 ? own : m_Joints[bone.Parent] * own;
        // Multiplied from the left, the pitch turns about the figure's own x axis, however the
        // bone is turned. Later children inherit it and add their own share.
        if (bone.Aim != 0)
            m_Joints[i].Rotation = Pitched(pitch * bone.Aim) * m_Joints[i].Rotation;
    }
}

void Pose::Grasp(const PoseKeys& keys, const Grips& grips, const JointPose& from)
{
    static const Arm RIGHT{Channel::RightUpperArm, {{-0.025f, -0.075f, 0}, Pitched(90)}, {0.55f, -1, -0.2f}};
    static const Arm LEFT{Channel::LeftUpperArm, {{0.025f, -0.075f, 0}, Pitched(90)}, {-0.55f, -1, -0.2f}};

    const auto& held = keys[Channel::Weapon];
    // The weapon is worked out from where the fist really ends up, so it stays in the hand even at
    // partial weight.
    const auto weapon = Reach(RIGHT, {from * held.Place * grips.Right, held.Weight}) * grips.Right.Inverse();
    m_Joints[Channel::Weapon] = weapon;

    auto left = grips.Left ? PoseKey{weapon * *grips.Left, held.Weight} : PoseKey{};
    // Each lead overrides those before it by its weight: at 1 the magazine wins over both the grip
    // key and the weapon's left anchor.
    left = left.Towards({from * keys[Channel::LeftGrip].Place, 1}, keys[Channel::LeftGrip].Weight);
    left = left.Towards({weapon * grips.Magazine * keys[Channel::Magazine].Place, 1}, keys[Channel::Magazine].Weight);
    m_Joints[Channel::LeftGrip] = Reach(LEFT, left);
}

JointPose Pose::Reach(const Arm& arm, const PoseKey& grip)
{
    auto& upper = m_Joints[arm.Upper];
    auto& fore = m_Joints[arm.Upper + 1];
    auto& hand = m_Joints[arm.Upper + 2];
    if (grip.Weight <= 0)
        return hand * arm.Fist;

    const auto& bones = Skeleton::Shared().Bones;
    const auto &toElbow = bones[arm.Upper + 1].At, &toWrist = bones[arm.Upper + 2].At;
    const float above = length(toElbow), below = length(toWrist);
    const auto wrist = grip.Place * arm.Fist.Inverse();
    const auto way = wrist.Position - upper.Position;
    const auto along = DirectionOr(way, {0, 0, 1});
    // The limits keep an arm with halves of like length from folding up or stretching out fully,
    // where the elbow would have no side to bend to. With an arm of 0.6 and a grip 0.7 away, the
    // span is 0.588 and the shoulder moves 0.112.
    const float span = glm::clamp(length(way), LEAST_REACH * (above + below), MOST_REACH * (above + below));
    const auto shoulder = wrist.Position - along * span; // it gives way where the arm is too short
    // How far along the line from shoulder to wrist the elbow lies, by the law of cosines. Two
    // halves of 0.3 and a span of 0.36 give 0.18 along and 0.24 aside.
    const float near = (above * above - below * below + span * span) / (2 * span);
    const auto hinge = DirectionOr(cross(along, arm.Elbow), {1, 0, 0});
    const auto elbow = shoulder + along * near + cross(hinge, along) * std::sqrt(above * above - near * near);
    // The rotation's x axis is the hinge and its y axis points back up the limb, so the limb runs
    // down its own -y.
    const auto limb = [&](const glm::vec3& up) { return glm::quat_cast(glm::mat3(hinge, up, cross(hinge, up))); };

    upper = upper.Towards({shoulder, limb((shoulder - elbow) / above)}, grip.Weight);
    // Only the rotations are blended here; the positions follow from the parent and the bone's
    // offset, so no bone changes its length at partial weight.
    fore = {upper * toElbow, fore.Towards({elbow, limb((elbow - wrist.Position) / below)}, grip.Weight).Rotation};
    hand = {fore * toWrist, hand.Towards(wrist, grip.Weight).Rotation};
    return hand * arm.Fist;
}

void Pose::Shift(const glm::vec3& by)
{
    for (auto& joint : m_Joints)
        joint.Position += by;
}
