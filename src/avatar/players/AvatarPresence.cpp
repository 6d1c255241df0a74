/*
 * Gives an avatar its outward signs: it passes movement and actions to the animated figure, plays
 * sounds at the avatar's place, and shakes the camera and reports the death after a bad fall. The
 * figure and the sounds may each be absent, and calls that need them then do nothing or return
 * null. CharacterMotor drives the falling, flying and landing calls.
 */
#include "avatar/body/AvatarAudio.h"
#include "avatar/body/CharacterLimb.h"
#include "avatar/body/MecanimController.h"
#include "avatar/camera/GameCamera.h"
#include "avatar/players/BaseAvatar.h"
#include "core/flow/GameManager.h"
#include "core/sound/AudioManager.h"
#include "engine/scene/Time.h"

static constexpr float FOOTSTEPS_EVERY_SECS = 0.4f;
static constexpr float FOOTSTEP_RANGE = 25; ///< metres, as below
static constexpr float VOICE_RANGE = 20;

// Outside a running game the death is not reported, so a deadly fall there has only its shake and
// sound.
static void Suicide(PlayerDeathType deathType)
{
    if (const auto game = GameManager::GameState(); game->IsInGame())
        game->Suicide(deathType, 0);
}

Ref<SceneObject> BaseAvatar::RightHand() const
{
    return MecanimController ? MecanimController->RightHand() : nullptr;
}

Ref<SceneObject> BaseAvatar::LeftHand() const
{
    return MecanimController ? MecanimController->LeftHand() : nullptr;
}

Ref<SceneObject> BaseAvatar::LeftUpperArm() const
{
    const auto limb = GetLimb(BodyPart::LeftUpperArm);
    return limb ? &limb->Object() : nullptr;
}

Ref<CharacterLimb> BaseAvatar::GetLimb(BodyPart bodyPart) const
{
    // Checks that the figure has the limb before fetching it, so a missing one gives null.
    const bool hasLimb = MecanimController && MecanimController->Limbs().contains(bodyPart);
    return hasLimb ? MecanimController->Limbs().at(bodyPart) : nullptr;
}

// Does not ask whether the avatar is visible, so a hidden figure still gets its speed and look.
void BaseAvatar::MoveFigure(const glm::vec3& velocity) const
{
    if (!MecanimController)
        return;
    MecanimController->SetVelocity(velocity);
    MecanimController->SetVerticalLook(CharacterState->VerticalRotation);
}

void BaseAvatar::IsShooting(bool isShooting)
{
    // An action of a hidden avatar is skipped altogether and not made up for when he appears.
    if (IsVisible && MecanimController)
        MecanimController->IsShooting(isShooting);
}

void BaseAvatar::Reload()
{
    if (IsVisible && MecanimController)
        MecanimController->Reload();
}

void BaseAvatar::OnReloadDone()
{
    if (IsVisible && MecanimController)
        MecanimController->ReloadDone();
}

void BaseAvatar::SetFalling(bool isFalling)
{
    // A hidden avatar is passed on as not falling instead of being skipped, so that a pose begun
    // while he was visible does not stick. Flying and carrying work the same way.
    if (MecanimController)
        MecanimController->SetFalling(isFalling && IsVisible);
}

void BaseAvatar::SetFlying(bool isFlying)
{
    if (MecanimController)
        MecanimController->SetFlying(isFlying && IsVisible);
}

void BaseAvatar::SetCarryingItem(bool isCarrying)
{
    if (MecanimController)
        MecanimController->SetCarryingItem(isCarrying && IsVisible);
}

void BaseAvatar::SetRootMotion(bool isEnabled)
{
    if (MecanimController)
        MecanimController->SetRootMotion(isEnabled);
}

void BaseAvatar::SetShadow(bool isEnabled)
{
    if (MecanimController)
        MecanimController->SetShadow(isEnabled);
}

// Adds a frame's time with each call, so it is meant to be called once a frame. While he is dead
// or not walking the timer stands still and is not reset: after 0.3 seconds of walking and a
// pause, the next step sounds 0.1 seconds later.
void BaseAvatar::PlayFootsteps()
{
    if (IsDead || !m_Audio || !CharacterState->HasPlayerState(PlayerStates::Walking | PlayerStates::Grounded))
        return;
    m_FootstepTimer += Time::Delta;
    if (m_FootstepTimer < FOOTSTEPS_EVERY_SECS)
        return;
    // Starts from zero and drops the excess, so one long frame gives a single sound and not
    // several.
    m_FootstepTimer = 0;
    AudioManager::Instance()->PlayRandomSFX(m_Audio->Footsteps, Feet->Position(), FOOTSTEP_RANGE);
}

void BaseAvatar::Land()
{
    if (IsVisible && m_Audio)
        AudioManager::Instance()->PlayRandomSFX(m_Audio->Land, Head->Position(), VOICE_RANGE);
}

// The landing sound and the shake come with any hard landing; only a deadly one goes on to report
// a death, and as Exploded, not Falling.
void BaseAvatar::LandHard(bool isDead)
{
    Land();
    Jolt();
    if (isDead)
        Suicide(PlayerDeathType::Exploded);
}

// Has no landing sound, because CharacterMotor calls it while he is still in the air.
void BaseAvatar::FallDeath()
{
    Jolt();
    Suicide(PlayerDeathType::Falling);
}

void BaseAvatar::Jolt()
{
    GameCamera::Instance()->ShakeCamera(4, 0.03f, 100, 0.5f);
}

// Takes no position or range, and neither does the spawn sound, while the death sound is tied to
// the feet.
void BaseAvatar::PlayKilledCharacterAudio()
{
    if (m_Audio)
        AudioManager::Instance()->PlayRandomGlobalSFX(m_Audio->Kill);
}

void BaseAvatar::PlaySpawnedAudio()
{
    if (m_Audio)
        AudioManager::Instance()->PlayRandomGlobalSFX(m_Audio->Spawn);
}

void BaseAvatar::PlayDeathAudio()
{
    if (m_Audio)
        AudioManager::Instance()->PlayRandomSFX(m_Audio->Death, Feet->Position(), VOICE_RANGE);
}
