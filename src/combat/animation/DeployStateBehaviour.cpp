/*
 * Deploys the kit on entry only if Deploy() asked for it beforehand, and has the avatar put the
 * kit away on exit.
 */
#include "combat/animation/DeployStateBehaviour.h"

#include "avatar/players/BaseAvatar.h"
#include "combat/kits/BaseKit.h"

void DeployStateBehaviour::SetKit(Ref<BaseKit> kit)
{
    m_BaseKit = kit;
    // A request made for the former kit must not deploy this one.
    m_Deloying = false;
}

void DeployStateBehaviour::OnEnter(Animator&)
{
    if (m_BaseKit && m_Deloying)
        m_BaseKit->Deploy();
}

void DeployStateBehaviour::OnExit(Animator&)
{
    if (!m_BaseAvatar)
        return;
    m_Deloying = false;
    m_BaseAvatar->ToggleKit(false);
}

STATE_BEHAVIOUR(DeployStateBehaviour)
