#pragma once

#include "avatar/players/BaseAvatar.h"

class CapsuleCollider;
class RemoteCharacterState;

/// The body of another player, which follows what the room relays.
class RemoteAvatar : public BaseAvatar
{
public:
    /// The player's state as one that takes samples of his movement.
    std::shared_ptr<::RemoteCharacterState> RemoteCharacterState() const;

    void Initialize(std::shared_ptr<BaseCharacterState> state) override;
    using BaseAvatar::RespawnPlayer;
    void RespawnPlayer(const PhotonPlayerRespawn& respawn, AvatarMode mode) override;
    void ReceivedDamage(uint8_t enemyPhotonNumber, int32_t damage) override;
    void PlayerDied(const PhotonPlayerDeath& death) override;

    DESCRIBE_AFTER(BaseAvatar, RemoteAvatar)

private:
    void OnUpdate() override;

    Ref<SceneObject> MakeAnchor(std::string name, float height);
    void FollowState();

    Ref<CapsuleCollider> m_Visitor; ///< lets doors notice the living player
};
