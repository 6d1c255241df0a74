#pragma once

#include "combat/props/EnteredProp.h"
#include "net/protocol/MatchEnumerations.h"

/// An arch that takes the local player elsewhere, once the room agrees.
class Teleporter : public EnteredProp
{
public:
    /// The room has let a player through.
    void Teleport(uint8_t photonNumber) const;

    // What the base says.
    std::string_view PropId() const override { return "teleporter"; }
    std::string Value() const override;

    DESCRIBE_AFTER(EnteredProp, Teleporter, m_Target, m_TeleportType)

private:
    void OnPlayerEnter() override;
    void OnPlayerExit() override { m_IsPlayerTeleporting = false; }

    float TargetYaw() const;

    Ref<SceneObject> m_Target;
    TeleportType m_TeleportType = TeleportType::Normal;
    bool m_IsPlayerTeleporting = false;
};
