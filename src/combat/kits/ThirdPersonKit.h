#pragma once

#include "combat/kits/BaseKit.h"
#include "combat/weapons/HeldModels.h"

/// A kit in the hands of a figure.
class ThirdPersonKit : public BaseKit
{
public:
    /// What the hands hold, and which of them do.
    const HeldModels& KitModels() const { return m_Models; }

    // What the base says.
    void Initialize(Ref<BaseAvatar> avatar, std::shared_ptr<const Models::Kit> kit) override;
    void Dispose() override;
    void Equip() override;
    void Unequip() override;

    DESCRIBE_AFTER(BaseKit, ThirdPersonKit, m_Models)

private:
    HeldModels m_Models;
};
