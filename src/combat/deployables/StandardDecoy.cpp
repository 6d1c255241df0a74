#include "combat/deployables/StandardDecoy.h"

#include "avatar/players/BaseAvatar.h"
#include "engine/physics/Collider.h"
#include "engine/scene/ComponentClass.h"

void StandardDecoy::SetAvatarCollider(bool isEnabled) const
{
    if (m_DecoyAvatar)
        for (const auto& collider : m_DecoyAvatar->Object().GetAllBelow<Collider>())
            collider->SetEnabled(!isEnabled);
    m_DecoyCollider->SetEnabled(isEnabled);
}

void StandardDecoy::Remove()
{
    if (m_DecoyAvatar)
    {
        SetAvatarCollider(false);
        std::exchange(m_DecoyAvatar, {})->Dispose();
    }
    BaseDeployable::Remove();
}

COMPONENT(StandardDecoy)
