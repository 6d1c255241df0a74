#pragma once

#include "net/protocol/PlayerModels.h"
#include "web/records/Loadout.h"

/// All that a match knows of a player: who he is, how he fares, what he carries and how he moves.
class BaseCharacterState : public Models::Loadout
{
public:
    /// Takes over what the room says of a player who joins.
    explicit BaseCharacterState(const PhotonPlayerState& state);
    virtual ~BaseCharacterState() = default;

    int32_t ActorNumber;  ///< names the player in the room service
    uint8_t PhotonNumber; ///< names the player in the match
    std::string PlayerId;
    std::string PlayerName;
    int16_t Health;
    int16_t MaxHealth;
    TeamID Team;
    WeaponSlotType WeaponSlot{};

    glm::vec3 Position; ///< of the feet
    glm::vec3 Velocity;
    float HorizontalRotation = 0; ///< degrees, as below
    float VerticalRotation = 0;
    PlayerStates PlayerState{};

    /// The weapon in hand.
    const std::shared_ptr<Models::LoadoutWeapon>& ActiveWeapon() const { return GetWeapon(WeaponSlot); }

    /// The weapon of a slot; an unknown slot counts as the primary one.
    const std::shared_ptr<Models::LoadoutWeapon>& GetWeapon(WeaponSlotType slot) const;

    /// Sets or clears flags of how the player moves.
    void SetPlayerState(PlayerStates flags, bool isOn);

    /// Whether all of these flags are set.
    bool HasPlayerState(PlayerStates flags) const { return (PlayerState & flags) == flags; }

    /// Takes note of where the player is and how he moves and looks.
    void SetMovement(const glm::vec3& position, const glm::vec3& velocity, float hRotation, float vRotation);

    /// Gives the player another loadout.
    void SetLoadout(const Loadout& loadout) { static_cast<Loadout&>(*this) = loadout; }

    /// A copy of the player's loadout, with parts of its own.
    Loadout GetLoadout() const { return FromPhoton(GetPhotonLoadout()); }

    /// Heals the player fully.
    void ResetHealth() { Health = MaxHealth; }
};
