#pragma once

#include "combat/props/PropBase.h"
#include "net/protocol/MatchEnumerations.h"

class Collider;

/// An arch that takes the local player elsewhere, once the room agrees.
class Teleporter : public PropBase
{
public:
    /// The room has let a player through.
    void Teleport(uint8_t photonNumber) const;

    // What the base says.
    std::string_view PropId() const override { return "teleporter"; }
    std::string Value() const override;

    DESCRIBE_AFTER(PropBase, Teleporter, m_Target, m_TeleportType)

private:
    void OnCreate() override;
    void OnTriggerEnter(Ref<Collider> visitor);
    void OnTriggerExit(Ref<Collider> visitor);

    float TargetYaw() const;

    Ref<SceneObject> m_Target;
    TeleportType m_TeleportType = TeleportType::Normal;
    bool m_IsPlayerTeleporting = false;
};
