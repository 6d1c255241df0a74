#pragma once

#include "avatar/state/BaseCharacterState.h"
#include "core/util/UpdateOrder.h"
#include "engine/scene/SceneObject.h"

class AvatarAudio;
class CharacterLimb;
class MecanimController;

/// The base of BaseAvatar: who a player is, and what is seen and heard of what he does.
class AvatarPresence : public Component
{
public:
    static constexpr int ORDER = UpdateOrder::Avatars;

    std::shared_ptr<BaseCharacterState> CharacterState;
    bool IsMe = false;
    bool IsVisible = false;
    bool IsDead = false;
    bool IsCrouched = false;

    Ref<SceneObject> Head;
    Ref<SceneObject> Body;
    Ref<SceneObject> Feet;
    Ref<::MecanimController> MecanimController; ///< the figure, in third person

    /// Parts of the player's state.
    const std::shared_ptr<Models::LoadoutWeapon>& Weapon() const { return CharacterState->ActiveWeapon(); }
    const std::shared_ptr<Models::LoadoutCharacter>& Character() const { return CharacterState->Character; }
    const std::shared_ptr<Models::LoadoutKit>& Kit() const { return CharacterState->Kit; }
    WeaponSlotType ActiveWeaponSlot() const { return CharacterState->WeaponSlot; }
    TeamID Team() const { return CharacterState->Team; }
    uint8_t PhotonNumber() const { return CharacterState->PhotonNumber; }

    /// Whether this is another player whom the dead can watch.
    bool CanBeWatched() const { return !IsMe && !IsDead && IsVisible; }

    /// Parts of the figure; empty in first person.
    Ref<SceneObject> RightHand() const;
    Ref<SceneObject> LeftHand() const;
    Ref<SceneObject> LeftUpperArm() const;
    Ref<CharacterLimb> GetLimb(BodyPart bodyPart) const;

    /// Tell the figure, if there is one, what the player does.
    void Fire() { IsShooting(true); }
    void IsShooting(bool isShooting);
    void Reload();
    void OnReloadDone();
    void SetFalling(bool isFalling);
    void SetFlying(bool isFlying);
    void SetCarryingItem(bool isCarrying);
    void SetRootMotion(bool isEnabled);
    void SetShadow(bool isEnabled);

    /// The player comes down: softly, hard and perhaps to his death, or never.
    void Land();
    void LandHard(bool isDead);
    void FallDeath();

    /// Let the player say that he has killed somebody, or that he is back.
    void PlayKilledCharacterAudio();
    void PlaySpawnedAudio();

    DESCRIBE_AFTER(Component, AvatarPresence)

protected:
    void OnUpdate() override;

    /// Tells the figure how the player moves and where he looks.
    void MoveFigure(const glm::vec3& velocity) const;

    /// Jolts the view, as a hit or a hard landing does.
    static void Jolt();

    /// Lets the player cry out as he dies.
    void PlayDeathAudio();

    Ref<AvatarAudio> m_Audio;

private:
    void PlayFootsteps();

    bool m_WasGrounded = false;
    float m_FootstepTimer = 0; ///< seconds walked since the last step was heard
};
