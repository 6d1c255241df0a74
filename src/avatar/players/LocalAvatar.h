#pragma once

#include "avatar/players/BaseAvatar.h"
#include "engine/base/Event.h"

class DropZone;
class FuelContainer;
class LocalCharacterState;

/// The body of the player at this device. It follows the motor, and chooses the camera.
class LocalAvatar : public BaseAvatar
{
public:
    LocalAvatar() { DefaultLayer = Layers::LocalPlayer; }

    WeaponSlotType PreviousWeaponSlot{}; ///< in hand before the present one

    /// The player's state as one that a room hears of; null in a developer's test scene.
    std::shared_ptr<::LocalCharacterState> LocalCharacterState() const;

    /// Lets the next time that the player comes to life be a first one again.
    void ResetSpawnCounter() { m_SpawnCounter = 0; }

    /// What the player stands near enough to use.
    const Ref<DropZone>& NearbyDropZone() const { return m_NearbyDropZone; }
    const Ref<FuelContainer>& NearbyFuelContainer() const { return m_NearbyFuelContainer; }
    void SetNearbyDropZone(const Ref<DropZone>& dropZone);
    void SetNearbyFuelContainer(const Ref<FuelContainer>& fuelContainer);

    /// Raised when either of these changes.
    static inline Event<> OnNearbyObjectChanged;

    void Initialize(std::shared_ptr<BaseCharacterState> state) override;
    void Dispose() override;
    using BaseAvatar::RespawnPlayer;
    void RespawnPlayer(const PhotonPlayerRespawn& respawn, AvatarMode mode) override;
    void SetWeapon(WeaponSlotType slot) override;
    void ReceivedDamage(uint8_t enemyPhotonNumber, int32_t damage) override;
    void PlayerDied(const PhotonPlayerDeath& death) override;

    /// Allows or forbids the player to fire, whichever weapon he draws; he may at the beginning of each life.
    void SetFiringEnabled(bool isEnabled);
    bool IsFiringEnabled() const { return m_IsFiringEnabled; }

    /// Multiplies the player's speed on behalf of a source, or does so no more.
    void SetMovementModifier(const std::string& effectSource, float modifier);
    void ClearMovementModifier(const std::string& effectSource);
    void ClearMovementModifiers();

    /// Puts the player somewhere at once, and tells the room; the angle is one byte.
    void TeleportPlayer(const glm::vec3& position, uint8_t horizontalRotation, bool resetVerticalRotation);

    /// Chooses the camera that suits the mode.
    void UpdateCameraState();

    /// Outlines the traceable players that are hidden, a few times a second.
    void UpdatePlayerHighlights();

    /// The last of the other players who can be watched, or empty.
    static Ref<BaseAvatar> FindAvatarToFollow();

    DESCRIBE_AFTER(BaseAvatar, LocalAvatar)

private:
    void OnUpdate() override;

    /// Leaves a body or fragments behind, and has the camera watch them or another player.
    void ShowDeath(const PhotonPlayerDeath& death);

    int32_t m_SpawnCounter = 0;
    bool m_Respawning = false;
    bool m_IsFiringEnabled = true;
    Ref<DropZone> m_NearbyDropZone;
    Ref<FuelContainer> m_NearbyFuelContainer;
    float m_LastVisibilityCheck = 0;                  ///< seconds ago
    std::map<std::string, float> m_MovementModifiers; ///< by their sources
};
