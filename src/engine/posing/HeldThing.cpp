/*
 * Finds the anchors in a held object once, on construction, as joints in the holder's space, and
 * later moves the loose magazine by a key. The magazine is kept as a plain pointer, so its object
 * has to outlive this one.
 */
#include "engine/posing/HeldThing.h"

#include "engine/scene/SceneObject.h"

HeldThing::HeldThing(const SceneObject& holder)
{
    FindAnchors(holder, {}, holder.LocalScale);
}

void HeldThing::FindAnchors(const SceneObject& object, const JointPose& place, const glm::vec3& scale)
{
    for (const auto& child : object.Children())
    {
        if (!child->IsActiveSelf())
            continue;
        // A JointPose has no scale, so the scale goes into the position: 0.5 below a scale of 2
        // lies at 1.
        const auto joint = place * JointPose{child->LocalPosition * scale, child->LocalRotation};
        if (child->Name == "RightHand")
            Fists.Right = joint;
        else if (child->Name == "LeftHand")
            Fists.Left = joint;
        else if (child->Name == "Magazine")
        {
            Fists.Magazine = joint;
            m_Magazine = child.Get();
        }
        else
            FindAnchors(*child, joint, scale * child->LocalScale);
    }
}

void HeldThing::PullMagazine(const PoseKey& key) const
{
    const auto loose = m_Magazine ? m_Magazine->Parent()->Find("LooseMagazine") : Ref<SceneObject>();
    if (!loose)
        return;
    const JointPose anchor{m_Magazine->LocalPosition, m_Magazine->LocalRotation};
    // The key is given in the anchor's space; this makes it a move in the parent's space, which is
    // none at weight 0.
    const auto pulled = anchor * JointPose().Towards(key.Place, key.Weight) * anchor.Inverse();
    loose->LocalPosition = pulled.Position;
    loose->LocalRotation = pulled.Rotation;
}
