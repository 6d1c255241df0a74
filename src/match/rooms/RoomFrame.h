#pragma once

#include "match/states/ModeRules.h"
#include "net/rooms/BaseGameRoom.h"

class BaseAvatar;
class MultiplayerGameState;

/// What the room of every mode stands on: it gives the match its states, follows who comes and goes, and has the last
/// word on what the player sends. The classes on top of it answer the room's events, subject by subject.
class RoomFrame : public BaseGameRoom, public std::enable_shared_from_this<RoomFrame>
{
public:
    /// Takes the present game state for its match.
    RoomFrame(const ModeRules& rules, std::string name, uint32_t creationTime);

    // What the bases say.

    void OnEvent(const Realtime::EventData& event) override;
    void SendSetWeaponSlot(WeaponSlotType weaponSlot) override;
    void SendPlayerSuicide(PlayerDeathType deathType, int32_t propId) override;
    void SendPlayerRespawn() override;

    /// Players who fight each other revive nobody: this is an error in the log.
    static void SendPlayerRevive(uint8_t revivedPhotonNumber);

protected:
    bool Is(GameMode mode) const { return m_Rules.Mode == mode; }

    /// What a line of the log begins with: `[MayhemGameRoom.OnEvent]`.
    std::string Origin(std::string_view function) const;

    /// Switches the HUD, if it is there yet.
    static void SetHud(HUDState state);

    const ModeRules& m_Rules;
    const Ref<MultiplayerGameState> m_GameState;

private:
    void RegisterStates() const;
    void OnJoin(int32_t actorNumber);
    void OnLeave(int32_t actorNumber) const;
    void OnPropertiesChanged();
    void RespawnInTheDark();
};
