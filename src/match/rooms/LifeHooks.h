#pragma once

#include "avatar/state/AvatarMode.h"
#include "match/rooms/PlayerHooks.h"

/// Answers what the room says of the players' lives: what hurts and helps them, their deaths and their respawns.
class LifeHooks : public PlayerHooks
{
public:
    using PlayerHooks::PlayerHooks;

private:
    void OnPlayerReceivedDamage(uint8_t victimPhotonNumber, uint16_t damage, uint8_t attackerPhotonNumber,
                                int32_t propId) override;
    void OnPlayerReceivedHealth(uint8_t photonNumber, int16_t health) override;
    void OnPlayerReceivedEffect(uint8_t receiverPhotonNumber, const PhotonActiveEffect& effectActivation) override;
    void OnPlayerExpiredEffect(uint8_t receiverPhotonNumber, const std::string& source) override;
    void OnPlayerDied(const PhotonPlayerDeath& playerDeath) override;
    void OnPlayerRespawned(const PhotonPlayerRespawn& playerRespawn) override;
    void OnPlayerSaved(uint8_t savedPhotonNumber, uint8_t savedByPhotonNumber, uint8_t attackerPhotonNumber) override;
    void OnPlayerDominated(uint8_t attackerPhotonNumber, uint8_t victimPhotonNumber) override;
    void OnPlayerRevenged(uint8_t attackerPhotonNumber, uint8_t victimPhotonNumber) override;

    /// The avatar of a player who lives: what is said of another one comes too late.
    Ref<BaseAvatar> FindLiving(uint8_t photonNumber) const;

    /// Shows a state of the HUD, unless the round is decided and the HUD tells how.
    void SetHudInPlay(HUDState state) const;

    /// How the local player sees himself when he comes to life in a team.
    AvatarMode ViewOnRespawn(TeamID team) const;

    /// Gives him his HUD and his sight back.
    void ResumePlay(TeamID team) const;
};
