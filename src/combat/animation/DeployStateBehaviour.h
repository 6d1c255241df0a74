#pragma once

#include "engine/animation/StateBehaviour.h"
#include "engine/base/Ref.h"

class BaseAvatar;
class BaseKit;

/// On the state in which a kit leaves the hand: deploys it at the beginning, and brings the weapon back at the end.
class DeployStateBehaviour : public StateBehaviour
{
public:
    /// Takes who holds the kit.
    void SetAvatar(Ref<BaseAvatar> avatar) { m_BaseAvatar = avatar; }

    /// Takes the kit, which isn't asked to deploy yet.
    void SetKit(Ref<BaseKit> kit);

    /// Asks for the kit to be deployed when the state comes.
    void Deploy() { m_Deloying = true; }

    void OnEnter(Animator& animator) override;
    void OnExit(Animator& animator) override;

    DESCRIBE_AFTER(StateBehaviour, DeployStateBehaviour)

private:
    Ref<BaseAvatar> m_BaseAvatar;
    Ref<BaseKit> m_BaseKit;
    bool m_Deloying = false;
};
