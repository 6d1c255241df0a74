/*
 * Fits the reload state into the reload time and calls the avatar back on exit. Why the state
 * ended isn't asked, so every exit reports the reload as done.
 */
#include "combat/animation/ThirdPersonReloadAnimBehaviour.h"

#include "avatar/players/BaseAvatar.h"

void ThirdPersonReloadAnimBehaviour::SetReloadSpeed(Ref<BaseAvatar> avatar, float reloadTimeSecs)
{
    m_BaseAvatar = avatar;
    FitInto(reloadTimeSecs);
}

void ThirdPersonReloadAnimBehaviour::OnExit(Animator&)
{
    if (m_BaseAvatar)
        m_BaseAvatar->OnReloadDone();
}

STATE_BEHAVIOUR(ThirdPersonReloadAnimBehaviour)
