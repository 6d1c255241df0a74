#include "combat/kits/FirstPersonKit.h"

#include "avatar/players/BaseAvatar.h"
#include "combat/animation/DeployStateBehaviour.h"
#include "combat/kits/AimingSimulation.h"
#include "core/pools/ObjectPoolManager.h"
#include "engine/animation/AnimatorData.h"
#include "engine/posing/Clip.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "ui/events/UIEventManager.h"

void FirstPersonKit::Initialize(Ref<BaseAvatar> avatar, std::shared_ptr<const Models::Kit> kit)
{
    BaseKit::Initialize(avatar, std::move(kit));
    m_View.Attach(*avatar);
}

void FirstPersonKit::Dispose()
{
    m_View.Detach(Object());
    ObjectPoolManager::Instance()->Recycle(&Object());
    StopAiming();
}

void FirstPersonKit::Equip()
{
    BaseKit::Equip();
    if (!IsAiming()) // else it is in the hands already
    {
        m_View.Show("Idle");
        if (m_AimingSimulation && !m_IsSimulated)
            m_AimingSimulation->StartAiming(*m_Kit, m_DeployPositionOffset, m_DeployRotationOffset);
    }
    FindDeployState();
    TellViews();
    if (m_ActivateOnEquip)
        Activate();
}

void FirstPersonKit::Unequip()
{
    BaseKit::Unequip();
    m_View.Hide();
    StopAiming();
    IsDeploying = false;
    TellViews();
}

void FirstPersonKit::Activate()
{
    BaseKit::Activate();
    m_View.Set("Activate", true);
}

void FirstPersonKit::InitDeploy()
{
    if (IsDeploying)
        return;
    if (!m_ActivateOnEquip)
        Activate();
    if (IsReady)
    {
        IsDeploying = true;
        m_NextAllowedActivateTime = Time::Now + Cooldown / 1000.0;
    }
    if (m_DeployState)
        m_DeployState->Deploy();
    m_View.Set("Deploy", true);
}

void FirstPersonKit::OnUpdate()
{
    if (IsEquipped && m_View.Model)
        m_View.Walk();
}

void FirstPersonKit::FindDeployState()
{
    if (!m_View.ModelAnimator)
        return;
    m_DeployState = m_View.ModelAnimator->Behaviour<DeployStateBehaviour>();
    if (!m_DeployState)
        return Log::Warning(Format("[Kit] Kit {0} is missing DeployStateBehaviour", m_Kit->Name), this);
    m_DeployState->SetAvatar(m_BaseAvatar);
    m_DeployState->SetKit(this);
}

void FirstPersonKit::StopAiming() const
{
    if (IsAiming())
        m_AimingSimulation->StopAiming();
}

void FirstPersonKit::TellViews() const
{
    UIEventManager::OnKitEquip({m_BaseAvatar->PhotonNumber(), m_BaseAvatar->Kit(), IsEquipped});
}

COMPONENT(FirstPersonKit)
