#pragma once

#include "combat/animation/ReloadAnimBehaviour.h"
#include "engine/base/Ref.h"

class BaseAvatar;

/// On the state in which a figure reloads: makes it last as long as that does, and tells the avatar when it is over.
class ThirdPersonReloadAnimBehaviour : public ReloadAnimBehaviour
{
public:
    /// Takes whose figure it is, and the seconds that reloading lasts.
    void SetReloadSpeed(Ref<BaseAvatar> avatar, float reloadTimeSecs);

    void OnExit(Animator& animator) override;

    DESCRIBE_AFTER(ReloadAnimBehaviour, ThirdPersonReloadAnimBehaviour)

private:
    Ref<BaseAvatar> m_BaseAvatar;
};
