#pragma once

#include "engine/animation/AnimatorData.h"
#include "engine/scene/SceneObject.h"

/// Brings members of an object, or of a component on it, from what they are to other values.
class MemberBlend
{
public:
    /// Raises ParseError when the object or the component isn't there.
    MemberBlend(SceneObject& animated, const AnimatedMembers& members, float seconds, Easing easing);

    /// Sets the members to what they are after a further time.
    void Advance(double seconds);

    /// Whether the members have their new values.
    bool IsDone() const { return m_Passed + ROUNDING >= m_Seconds; }

    /// Leaves the members alone that a newer blend sets.
    void GiveWay(const MemberBlend& newer);

private:
    static constexpr double ROUNDING = 1e-5; ///< sums of frames miss the exact end by less

    struct Member
    {
        const Field* What;
        std::shared_ptr<void> From;
        std::shared_ptr<void> To;
    };

    void SetMembers(void* record) const;

    Ref<SceneObject> m_Object;
    Ref<Component> m_Component; ///< never given when the object's own settings are meant
    std::vector<Member> m_Members;
    float m_Seconds;
    Easing m_Easing;
    double m_Passed = 0;
};
