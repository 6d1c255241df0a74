#include "avatar/players/AvatarPresence.h"

#include "avatar/body/AvatarAudio.h"
#include "avatar/body/CharacterLimb.h"
#include "avatar/body/MecanimController.h"
#include "avatar/camera/GameCamera.h"
#include "core/flow/GameManager.h"
#include "core/sound/AudioManager.h"
#include "engine/scene/Time.h"

static constexpr float FOOTSTEPS_EVERY_SECS = 0.4f;
static constexpr float FOOTSTEP_RANGE = 25; ///< metres, as below
static constexpr float VOICE_RANGE = 20;

static void Suicide(PlayerDeathType deathType)
{
    if (const auto game = GameManager::GameState(); game->IsInGame())
        game->Suicide(deathType, 0);
}

void AvatarPresence::OnUpdate()
{
    Component::OnUpdate();
    PlayFootsteps();
    const bool isGrounded = CharacterState->HasPlayerState(PlayerStates::Grounded);
    if (std::exchange(m_WasGrounded, isGrounded) != isGrounded)
        SetShadow(isGrounded);
}

Ref<SceneObject> AvatarPresence::RightHand() const
{
    return MecanimController ? MecanimController->RightHand() : nullptr;
}

Ref<SceneObject> AvatarPresence::LeftHand() const
{
    return MecanimController ? MecanimController->LeftHand() : nullptr;
}

Ref<SceneObject> AvatarPresence::LeftUpperArm() const
{
    const auto limb = GetLimb(BodyPart::LeftUpperArm);
    return limb ? &limb->Object() : nullptr;
}

Ref<CharacterLimb> AvatarPresence::GetLimb(BodyPart bodyPart) const
{
    const bool hasLimb = MecanimController && MecanimController->Limbs().contains(bodyPart);
    return hasLimb ? MecanimController->Limbs().at(bodyPart) : nullptr;
}

void AvatarPresence::MoveFigure(const glm::vec3& velocity) const
{
    if (!MecanimController)
        return;
    MecanimController->SetVelocity(velocity);
    MecanimController->SetVerticalLook(CharacterState->VerticalRotation);
}

void AvatarPresence::IsShooting(bool isShooting)
{
    if (IsVisible && MecanimController)
        MecanimController->IsShooting(isShooting);
}

void AvatarPresence::Reload()
{
    if (IsVisible && MecanimController)
        MecanimController->Reload();
}

void AvatarPresence::OnReloadDone()
{
    if (IsVisible && MecanimController)
        MecanimController->ReloadDone();
}

void AvatarPresence::SetFalling(bool isFalling)
{
    if (MecanimController)
        MecanimController->SetFalling(isFalling && IsVisible);
}

void AvatarPresence::SetFlying(bool isFlying)
{
    if (MecanimController)
        MecanimController->SetFlying(isFlying && IsVisible);
}

void AvatarPresence::SetCarryingItem(bool isCarrying)
{
    if (MecanimController)
        MecanimController->SetCarryingItem(isCarrying && IsVisible);
}

void AvatarPresence::SetRootMotion(bool isEnabled)
{
    if (MecanimController)
        MecanimController->SetRootMotion(isEnabled);
}

void AvatarPresence::SetShadow(bool isEnabled)
{
    if (MecanimController)
        MecanimController->SetShadow(isEnabled);
}

void AvatarPresence::PlayFootsteps()
{
    if (IsDead || !m_Audio || !CharacterState->HasPlayerState(PlayerStates::Walking | PlayerStates::Grounded))
        return;
    m_FootstepTimer += Time::Delta;
    if (m_FootstepTimer < FOOTSTEPS_EVERY_SECS)
        return;
    m_FootstepTimer = 0;
    AudioManager::Instance()->PlayRandomSFX(m_Audio->Footsteps, Feet->Position(), FOOTSTEP_RANGE);
}

void AvatarPresence::Land()
{
    if (IsVisible && m_Audio)
        AudioManager::Instance()->PlayRandomSFX(m_Audio->Land, Head->Position(), VOICE_RANGE);
}

void AvatarPresence::LandHard(bool isDead)
{
    Land();
    Jolt();
    if (isDead)
        Suicide(PlayerDeathType::Exploded);
}

void AvatarPresence::FallDeath()
{
    Jolt();
    Suicide(PlayerDeathType::Falling);
}

void AvatarPresence::Jolt()
{
    GameCamera::Instance()->ShakeCamera(4, 0.03f, 100, 0.5f);
}

void AvatarPresence::PlayKilledCharacterAudio()
{
    if (m_Audio)
        AudioManager::Instance()->PlayRandomGlobalSFX(m_Audio->Kill);
}

void AvatarPresence::PlaySpawnedAudio()
{
    if (m_Audio)
        AudioManager::Instance()->PlayRandomGlobalSFX(m_Audio->Spawn);
}

void AvatarPresence::PlayDeathAudio()
{
    if (m_Audio)
        AudioManager::Instance()->PlayRandomSFX(m_Audio->Death, Feet->Position(), VOICE_RANGE);
}
