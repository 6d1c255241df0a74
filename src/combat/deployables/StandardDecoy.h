#pragma once

#include "combat/kits/BaseDeployable.h"

class Collider;

/// Something that stands about like a player, and draws fire.
class StandardDecoy : public BaseDeployable
{
public:
    /// Lets the decoy's own collider take the hits, or else those of the avatar that stands in for it.
    void SetAvatarCollider(bool isEnabled) const;

    void Remove() override;

    DESCRIBE_AFTER(BaseDeployable, StandardDecoy, m_DecoyCollider, m_DecoyAvatar)

private:
    Ref<Collider> m_DecoyCollider;
    Ref<BaseAvatar> m_DecoyAvatar; ///< none for one that has a model of its own
};
