#pragma once

#include "engine/posing/PoseKeys.h"

#include <optional>

/// Where the fists close round a thing that is held, in its own space.
struct Grips
{
    JointPose Right;
    std::optional<JointPose> Left; ///< only if it takes both hands
    JointPose Magazine;
};

/// Where the bones of a figure are, in its own space. The weapon follows the aim, the hands follow the weapon, and the
/// lowest heel, toe or knee is on the ground, so that no key has to get the height of the hips right.
class Pose
{
public:
    /// All bones and the left fist have a joint.
    static constexpr std::size_t JOINT_COUNT = Channel::LeftGrip + 1;

    /// The keys below all clips: straight limbs, and hands that hold nothing.
    static PoseKeys Rest();

    /// A whole figure that looks so many degrees down.
    static Pose OfFigure(const PoseKeys& keys, const Grips& grips, float pitch);

    /// The arms of a figure, as seen from its eye.
    static Pose FromEye(const PoseKeys& keys, const Grips& grips);

    /// The joint of a bone, or of the left fist.
    const JointPose& operator[](std::size_t channel) const { return m_Joints[channel]; }

private:
    struct Arm;

    /// Puts each bone on the one that carries it.
    void Chain(const PoseKeys& keys, float pitch);

    /// Takes the hands to where the keys lead them from a place.
    void Grasp(const PoseKeys& keys, const Grips& grips, const JointPose& from);

    /// Bends an arm, elbow down and out, so that its fist closes round a grip; returns where the fist then is.
    JointPose Reach(const Arm& arm, const PoseKey& grip);

    void Shift(const glm::vec3& by);

    std::array<JointPose, JOINT_COUNT> m_Joints;
};
