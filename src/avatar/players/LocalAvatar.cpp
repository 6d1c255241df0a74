/*
 * Drives the body of the player at this machine, adding motor, input and camera to what BaseAvatar
 * does. In each update the motor's feet place the object, and the movement is written to the
 * character state. A respawn enables the motor, builds the body, teleports it and only then shows
 * it; a death runs the other way and ends with the camera on the remains. The map of movement
 * modifiers mirrors what the motor has been given, so changes must go through the methods here.
 * The spawn counter and the respawning flag decide how the camera changes.
 */
#include "avatar/players/LocalAvatar.h"

#include "avatar/body/Ragdoll.h"
#include "avatar/camera/GameCamera.h"
#include "avatar/input/InputManager.h"
#include "avatar/motor/CharacterMotor.h"
#include "avatar/state/LocalCharacterState.h"
#include "combat/bullets/Targets.h"
#include "combat/effects/Explodable.h"
#include "combat/kits/BaseKit.h"
#include "combat/kits/KitManager.h"
#include "combat/shooters/BaseShooter.h"
#include "core/flow/GameManager.h"
#include "core/util/AngleConversion.h"
#include "engine/physics/Physics.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "match/flow/MultiplayerGameState.h"
#include "match/states/ModeRules.h"
#include "ui/events/UIEventManager.h"
#include "web/cache/GameDataManager.h"

static constexpr float VISIBILITY_CHECK_SECS = 0.2f;

std::shared_ptr<LocalCharacterState> LocalAvatar::LocalCharacterState() const
{
    // Empty when the state is of another type, so test the result.
    return std::dynamic_pointer_cast<::LocalCharacterState>(CharacterState);
}

void LocalAvatar::SetNearbyDropZone(const Ref<DropZone>& dropZone)
{
    // The exchange stores the new zone before the comparison, so OnNearbyObjectChanged already
    // finds it, and it is called only when the zone really changes.
    if (std::exchange(m_NearbyDropZone, dropZone) != dropZone)
        OnNearbyObjectChanged();
}

void LocalAvatar::SetNearbyFuelContainer(const Ref<FuelContainer>& fuelContainer)
{
    if (std::exchange(m_NearbyFuelContainer, fuelContainer) != fuelContainer)
        OnNearbyObjectChanged();
}

void LocalAvatar::Initialize(std::shared_ptr<BaseCharacterState> state)
{
    BaseAvatar::Initialize(std::move(state));
    const auto motor = CharacterMotor::Instance();
    // The motor is initialized before its parts are taken. Head, Body and Feet belong to it, and
    // the base class relies on Head for placing the hands.
    motor->Initialize(this);
    Head = motor->Head();
    Body = motor->Body();
    Feet = motor->Feet();
}

void LocalAvatar::Dispose()
{
    ActiveTeleporter = {};
    // The motor is reached through a shared instance and not owned here, so what this player added
    // to it has to be taken off again.
    ClearMovementModifiers();
    BaseAvatar::Dispose();
}

void LocalAvatar::OnUpdate()
{
    BaseAvatar::OnUpdate();
    const auto motor = CharacterMotor::Instance();
    // The object follows the feet first, because SetMovement below reads the position from the
    // object.
    Object().SetPosition(Feet->Position());
    Object().SetRotation(Feet->Rotation());
    CharacterState->SetMovement(Object().Position(), motor->Velocity(), motor->HRotation(), motor->VRotation());
    MoveFigure(motor->Velocity());
    UpdatePlayerHighlights();
}

void LocalAvatar::RespawnPlayer(const PhotonPlayerRespawn& respawn, AvatarMode mode)
{
    // A respawn must bring a loadout, as value() throws without one. This happens before anything
    // has been changed.
    const auto loadout = Models::Loadout::FromPhoton(respawn.Loadout.value());
    const auto motor = CharacterMotor::Instance();
    motor->SetEnabled(true); // first, since hands and weapon hang on its head
    // Both are read while the body is built: the first makes the camera cut instead of glide, the
    // second lets the new shooter fire.
    m_Respawning = m_IsFiringEnabled = true;
    BaseAvatar::RespawnPlayer(respawn, mode);
    // The very first spawn is built in third person whatever was asked for, so that there is a
    // figure for the spawn camera to show. The slot is worked out before the call, while the old
    // one is still stored.
    SetAvatarMode(m_SpawnCounter == 0 ? AvatarMode::ThirdPerson : mode, loadout, SlotAfterRespawn(loadout), true);
    m_Respawning = false;

    // Without properties for the character the motor keeps the mobility it had.
    if (const auto properties = GameDataManager::GetCharacterProperties(*Character()))
        motor->SetCharacterMobility(properties->Mobility);
    TeleportPlayer(respawn.Position, respawn.Rotation, true);
    SetVisible(true);
    // Must follow SetVisible, which hides the weapon even when it shows the player; the reset
    // brings it back.
    if (WeaponShooter)
        WeaponShooter->Reset();
    ActiveTeleporter = {};

    if (const auto match = MultiplayerGameState::Current())
    {
        match->KitManager().ResetLocal();
        match->KitManager().ResetEmissions();
        // During the warm-up the player's state machine is left as it is.
        if (!match->IsWarmupMatchState())
            match->PlayerStateMachine.SetState(PlayerStateId::Playing);
    }
    UpdatePlayerHighlights();
    PlaySpawnedAudio();
    // Raised only at the end, since both the choice of mode and the camera above test for a first
    // spawn by comparing it with zero.
    ++m_SpawnCounter;
    UIEventManager::OnPlayerRespawn({respawn.PhotonNumber, respawn.Health, respawn.MaxHealth});
}

void LocalAvatar::TeleportPlayer(const glm::vec3& position, uint8_t horizontalRotation, bool resetVerticalRotation)
{
    const float yaw = AngleConversion::Byte2Angle(horizontalRotation);
    const auto input = InputManager::Instance();
    // A respawn levels the view; otherwise the player goes on looking as far up or down as before.
    resetVerticalRotation ? input->ResetRotation(yaw, 0) : input->ResetHorizontalRotation(yaw);

    const auto motor = CharacterMotor::Instance();
    motor->Respawn(position);
    for (const auto& [source, modifier] : m_MovementModifiers) // the motor forgets them, the effects last
        motor->AddMovementModifier(modifier);
    Object().SetPosition(position);
    GameCamera::Instance()->ResetCameraShake(true);

    CharacterState->SetMovement(position, {}, yaw, 0);
    // The sync takes no position of its own, so it has to come after SetMovement has stored the
    // new one.
    if (const auto state = LocalCharacterState())
        state->SyncPositionAndRotation(PlayerStates::Teleporting);
}

void LocalAvatar::SetWeapon(WeaponSlotType slot)
{
    // Read before the base class overwrites the slot.
    PreviousWeaponSlot = ActiveWeaponSlot();
    // The melee weapon is shown in third person. The mode is set before the base call because the
    // weapon's pool name depends on it, and so does the camera below.
    if (slot == WeaponSlotType::MeleeWeapon)
        Mode = AvatarMode::ThirdPerson;
    BaseAvatar::SetWeapon(slot);
    // A newly spawned shooter doesn't know whether firing is allowed, so the stored answer is
    // handed to it.
    SetFiringEnabled(m_IsFiringEnabled);
    UpdateCameraState();
    // Without a weapon the factor is 1, which leaves the speed unchanged.
    CharacterMotor::Instance()->SetWeaponMobility(WeaponShooter ? WeaponShooter->Properties().MovementModifier : 1);
}

void LocalAvatar::UpdateCameraState()
{
    if (IsDead) // and watches his death
        return;
    const auto camera = GameCamera::Instance();
    // The cases go from special to general: first person, the first spawn outside training, a
    // later respawn that cuts straight to the view, and at last a change during play that glides
    // there.
    if (Mode != AvatarMode::ThirdPerson)
        camera->SetCameraState(CameraStateType::FirstPerson);
    else if (m_SpawnCounter == 0 && !GameManager::IsTraining())
        camera->SetCameraState(CameraStateType::Spawn, Body);
    else if (m_Respawning)
        camera->SetCameraState(CameraStateType::ThirdPerson);
    else
        camera->TransitToCameraState(CameraStateType::ThirdPerson);
}

void LocalAvatar::ReceivedDamage(uint8_t enemyPhotonNumber, int32_t damage)
{
    BaseAvatar::ReceivedDamage(enemyPhotonNumber, damage);
    if (enemyPhotonNumber != 0 && CharacterState->Health > damage)
        Jolt();
}

void LocalAvatar::PlayerDied(const PhotonPlayerDeath& death)
{
    if (const auto match = MultiplayerGameState::Current())
        match->PlayerStateMachine.SetState(PlayerStateId::Dead);
    BaseAvatar::PlayerDied(death);
    // Comes after the base call, which may have put the weapon back in hand in place of the kit.
    if (WeaponShooter)
        WeaponShooter->Unequip();
    else
        Log::Warning(Format("Player {0} did not have WeaponShooter", Object().Name));
    if (BaseKit)
        BaseKit->Unequip();
    SetVisible(false);
    CharacterMotor::Instance()->Stop(); // the kill cam takes input, and the dead don't walk

    // The figure is hidden by now but not given back, so the remains can still take its pose.
    // IsDead is set as well, so nothing moves the camera back to the weapon's view.
    ShowDeath(death);
    // UpdatePlayerHighlights stops while the player is dead, so outlines that are still on would
    // stay on.
    for (const auto& [number, avatar] : GameManager::GameState()->Avatars)
        avatar->SetHighlightEnabled(false, false);
    ClearMovementModifiers();
}

void LocalAvatar::ShowDeath(const PhotonPlayerDeath& death)
{
    const auto game = GameManager::GameState();
    const bool hasRivals = ModeRules::Of(game->GameMode()).IsVersus();
    const auto attacker = game->FindAvatar(death.AttackerPhotonNumber);
    // The killer is watched if he is alive and visible. After a suicide the attacker is the player
    // himself, whom CanBeWatched rejects, so somebody else is looked for.
    const auto rival = attacker && attacker->CanBeWatched() ? attacker : FindAvatarToFollow();
    // Shows the rival from the remains in modes with opponents, and otherwise circles the remains.
    // When the pool has no remains to give, this isn't called and the camera stays as it was.
    const auto watch = [&](const Ref<SceneObject>& head, const Ref<SceneObject>& body) {
        if (hasRivals && rival)
            GameCamera::Instance()->SetCameraState(CameraStateType::RangedKillcam, head, rival->Head);
        else
            GameCamera::Instance()->SetCameraState(CameraStateType::Orbit, body);
    };

    if (!BlowsApart(death.DeathType))
    {
        if (const auto ragdoll = CreateRagdoll(death.Force, death.BodyPart))
            watch(ragdoll->Head, ragdoll->Body);
    }
    else if (const auto fragments = CreateExplodable(death.Force))
        watch(&fragments->Object(), &fragments->Object());
}

Ref<BaseAvatar> LocalAvatar::FindAvatarToFollow()
{
    // Gives the last one in the order of the map, or an empty reference when nobody can be
    // watched.
    Ref<BaseAvatar> last;
    for (const auto& [number, avatar] : GameManager::GameState()->Avatars)
        if (avatar->CanBeWatched())
            last = avatar;
    return last;
}

void LocalAvatar::UpdatePlayerHighlights()
{
    if (IsDead || !IsVisible)
        return;
    m_LastVisibilityCheck += Time::Delta;
    // The check casts a line for each traceable player, so it doesn't run in every frame. With
    // frames of 0.06 seconds the sum reaches 0.18 after three and passes 0.2 on the fourth.
    if (m_LastVisibilityCheck <= VISIBILITY_CHECK_SECS)
        return;
    m_LastVisibilityCheck = 0;
    for (const auto& [number, avatar] : GameManager::GameState()->Avatars)
    {
        // An outline is wanted only when cover lies between the two heads; a player in plain sight
        // needs none.
        const bool isOutlined =
            avatar->IsTraceable() && Physics::Linecast(Head->Position(), avatar->Head->Position(), Targets::COVER);
        avatar->SetHighlightEnabled(isOutlined, Targets::AreTeamMates(*this, *avatar));
    }
}

void LocalAvatar::SetFiringEnabled(bool isEnabled)
{
    // Remembered even without a shooter, so that the next weapon gets it in SetWeapon.
    m_IsFiringEnabled = isEnabled;
    if (WeaponShooter)
        WeaponShooter->SetFiringEnabled(isEnabled);
}

void LocalAvatar::SetMovementModifier(const std::string& effectSource, float modifier)
{
    // Each source has one modifier at most. If it sends 0.8 and later 0.5, the 0.8 is taken off
    // the motor first, so the two don't add up.
    ClearMovementModifier(effectSource);
    m_MovementModifiers[effectSource] = modifier;
    CharacterMotor::Instance()->AddMovementModifier(modifier);
}

void LocalAvatar::ClearMovementModifier(const std::string& effectSource)
{
    // Extracting yields an empty node for an unknown source, and then nothing happens. The motor
    // is told by value which modifier to drop, so the map has to hold just what was added.
    if (const auto entry = m_MovementModifiers.extract(effectSource))
        CharacterMotor::Instance()->RemoveMovementModifier(entry.mapped());
}

void LocalAvatar::ClearMovementModifiers()
{
    // The exchange empties the map at once and the loop runs over the old contents.
    for (const auto& [source, modifier] : std::exchange(m_MovementModifiers, {}))
        CharacterMotor::Instance()->RemoveMovementModifier(modifier);
}

COMPONENT(LocalAvatar)
