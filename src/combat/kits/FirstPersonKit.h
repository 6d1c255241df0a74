#pragma once

#include "combat/kits/BaseKit.h"
#include "combat/weapons/ViewModel.h"

class DeployStateBehaviour;

/// A kit in the hands of the local player. It is aimed while he holds it, and its animation says when it leaves them.
class FirstPersonKit : public BaseKit
{
public:
    // What the base says.
    void Initialize(Ref<BaseAvatar> avatar, std::shared_ptr<const Models::Kit> kit) override;
    void Dispose() override;
    void Equip() override;
    void Unequip() override;
    void Activate() override;
    void InitDeploy() override;

    DESCRIBE_AFTER(BaseKit, FirstPersonKit, m_View, m_ActivateOnEquip, m_DeployPositionOffset, m_DeployRotationOffset)

private:
    void OnUpdate() override;

    void FindDeployState();
    void StopAiming() const;
    void TellViews() const;

    ViewModel m_View;
    bool m_ActivateOnEquip = false;
    glm::vec3 m_DeployPositionOffset{0}; ///< where it leaves the hand and in which direction, as the player sees them
    glm::vec3 m_DeployRotationOffset{0, 0, 1};

    Ref<DeployStateBehaviour> m_DeployState;
};
