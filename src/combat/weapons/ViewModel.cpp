#include "combat/weapons/ViewModel.h"

#include "avatar/body/FPSHands.h"
#include "avatar/motor/CharacterMotor.h"
#include "avatar/players/BaseAvatar.h"
#include "core/util/Spatial.h"
#include "engine/posing/Rig.h"

static constexpr float SLOWEST_WALK = 0.5f; ///< in metres a second

void ViewModel::Attach(const BaseAvatar& avatar)
{
    m_HandsAnimator = avatar.FPSHands ? avatar.FPSHands->HandAnimator() : Ref<Animator>();
    m_Rig = avatar.FPSHands ? avatar.FPSHands->Object().GetBelow<Rig>(Which::All) : Ref<Rig>();
    if (!Model)
        return;
    Model->SetActive(false);
    Model->SetParent(avatar.Head);
    Model->LocalPosition = PositionOffset;
    Model->LocalRotation = Spatial::NO_ROTATION;
    if (m_Rig) // one camera draws both
        LayerUtil::SetLayerRecursively(*Model, m_Rig->Object().Layer, LayerUtil::GetLayer(Layers::IgnoreHighlight));
}

void ViewModel::Detach(SceneObject& owner)
{
    Hide();
    m_HandsAnimator = {};
    m_Rig = {};
    if (!Model)
        return;
    Model->SetParent(&owner);
    Model->LocalPosition = {};
}

void ViewModel::Show(const AnimatorName& state) const
{
    if (Model)
        Model->SetActive(true);
    if (m_HandsAnimator)
    {
        m_HandsAnimator->Object().LocalPosition = PositionOffset;
        m_HandsAnimator->SetData(HandsAnimationController);
    }
    Sway({});
    for (const auto& animator : Animators())
        animator->Play(state);
    if (!m_Rig)
        return;
    m_Rig->Held = Right;
    m_Rig->HeldLeft = Left;
    m_Rig->Hold = Hold;
    m_Rig->Settle();
}

void ViewModel::Hide() const
{
    if (Model)
        Model->SetActive(false);
    if (m_Rig && m_Rig->Held == Right)
        m_Rig->Held = m_Rig->HeldLeft = {};
}

std::vector<Ref<Animator>> ViewModel::Animators() const
{
    std::vector animators{ModelAnimator, m_HandsAnimator.Get()};
    std::erase(animators, nullptr);
    return animators;
}

void ViewModel::Set(const AnimatorName& parameter, float value) const
{
    for (const auto& animator : {ModelAnimator, m_HandsAnimator.Get()})
        if (animator && animator->HasParameter(parameter))
            animator->Set(parameter, value);
}

void ViewModel::Walk() const
{
    const auto motor = CharacterMotor::Instance();
    const float speed = glm::length(Spatial::Flat(motor->Velocity()));
    const float walk = motor->IsGrounded() && speed >= SLOWEST_WALK ? speed : 0;
    Set("Speed", walk);
    if (m_Rig)
        m_Rig->Velocity = {0, 0, walk};
}

void ViewModel::Sway(const glm::vec3& angles) const
{
    if (Model)
        Model->SetLocalAngles(angles);
    if (m_HandsAnimator)
        m_HandsAnimator->Object().SetLocalAngles(angles);
}
