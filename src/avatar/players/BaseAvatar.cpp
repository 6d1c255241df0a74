/*
 * Keeps one player's body in step with what happens to him in a match: it builds figure or hands,
 * weapon, kit and voice from pools, and takes in damage, death and respawn. The player's data sits
 * in CharacterState, which Initialize must set before anything else here is used. SetAvatarMode
 * stores mode and loadout first, and the builders it then calls read both to work out pool names.
 * What a builder spawns goes back through a matching Dispose method before its successor is made.
 * Effects and ammunition are handed to two helper members, and changes the screen must show are
 * raised through UIEventManager.
 */
#include "avatar/players/BaseAvatar.h"

#include "avatar/body/AvatarAudio.h"
#include "avatar/body/FPSHands.h"
#include "avatar/body/MecanimController.h"
#include "avatar/body/Ragdoll.h"
#include "avatar/players/LocalAvatar.h"
#include "combat/effects/Explodable.h"
#include "combat/effects/FlyingText.h"
#include "combat/effects/Highlighter.h"
#include "combat/kits/BaseKit.h"
#include "combat/kits/KitManager.h"
#include "combat/shooters/BaseShooter.h"
#include "combat/weapons/BaseWeapon.h"
#include "core/flow/GameManager.h"
#include "core/pools/ObjectPoolManager.h"
#include "core/settings/Settings.h"
#include "core/util/AngleConversion.h"
#include "core/util/Spatial.h"
#include "engine/scene/Time.h"
#include "match/states/ModeRules.h"
#include "ui/events/UIEventManager.h"
#include "web/cache/GameDataManager.h"

static constexpr float OWN_RAGDOLL_SECS = 10;
static constexpr float FRAGMENT_SPREAD = 2;

/// Takes something from its pool for as long as the match lasts.
template <class T>
static Ref<T> SpawnInMatch(const std::string& pool, const glm::vec3& position = {},
                           const glm::quat& rotation = Spatial::NO_ROTATION)
{
    // The parent is the match's own object for temporary things, not the avatar, so what is
    // spawned here does not hang on the player. The result can be empty, and callers test it
    // before use.
    return ObjectPoolManager::Instance()->Spawn<T>(pool, position, rotation,
                                                   GameManager::GameState()->TempGameObjects());
}

// Life and death

void BaseAvatar::Initialize(std::shared_ptr<BaseCharacterState> state)
{
    // From here on only CharacterState may be read, since the argument has been moved from.
    CharacterState = std::move(state);
    IsMe = CharacterState->PlayerId == GameDataManager::PlayerId;
    Log::Info(Format("[BaseAvatar.Initialize] PlayerName:{0}, IsMe:{1}", CharacterState->PlayerName, IsMe));
    // The name tells local from remote by the layer and not by IsMe, so the two can differ.
    const bool isLocal = DefaultLayer == Layers::LocalPlayer;
    Object().Name = Format("Avatar [{0}, {1}]", CharacterState->PlayerName, isLocal ? "Local" : "Remote");
}

void BaseAvatar::Dispose()
{
    // The outline goes first, while the object it was added for still exists. Figure and voice are
    // children of this object, so they must be back in their pools before Destroy, which would
    // take them along.
    SetHighlightEnabled(false, false);
    m_Effects.EndAll();
    DisposeKit();
    DisposeWeapon();
    ObjectPoolManager::Instance()->Recycle(std::exchange(FuelRod, {})); // or it would stay on the figure
    DisposeCharacter();
    DisposeAudio();
    Object().Destroy();
}

void BaseAvatar::OnUpdate()
{
    Component::OnUpdate();
    PlayFootsteps();
    const bool isGrounded = CharacterState->HasPlayerState(PlayerStates::Grounded);
    // The exchange stores the new value and yields the old one, so the shadow is switched only in
    // the frame in which the player leaves or touches the ground.
    if (std::exchange(m_WasGrounded, isGrounded) != isGrounded)
        SetShadow(isGrounded);
    m_Effects.Update();
}

void BaseAvatar::RespawnPlayer(const PhotonPlayerRespawn& respawn, AvatarMode)
{
    Log::Info(Format("[BaseAvatar.RespawnPlayer] PlayerName:{0}, Team:{1}, IsMe:{2}", CharacterState->PlayerName,
                     respawn.Team, IsMe));
    // Resets only what does not depend on the mode, which is why that argument has no name; an
    // override builds the body afterwards. IsDead must be false by then, as the local player's
    // camera ignores a change of weapon while he is dead.
    CharacterState->Team = respawn.Team;
    CharacterState->MaxHealth = respawn.MaxHealth;
    CharacterState->ResetHealth();
    IsDead = false;
    m_Effects.EndAll();
    ObjectPoolManager::Instance()->Spawn("SpawnAvatar", respawn.Position, Spatial::NO_ROTATION,
                                         GameManager::GameState()->TempGameObjects());
}

void BaseAvatar::RespawnPlayer(const glm::vec3& position, const glm::quat& rotation, AvatarMode mode)
{
    // Fills in a respawn message from the current state, with full health and the same team and
    // loadout, and sends it through the virtual overload, so that an override runs too. Of the
    // rotation only the turn about the vertical axis is kept, packed into one byte.
    RespawnPlayer({.PhotonNumber = PhotonNumber(),
                   .Health = CharacterState->MaxHealth,
                   .MaxHealth = CharacterState->MaxHealth,
                   .Position = position,
                   .Rotation = AngleConversion::Angle2Byte(Spatial::EulerAngles(rotation).y),
                   .Team = Team(),
                   .Loadout = CharacterState->GetPhotonLoadout()},
                  mode);
}

void BaseAvatar::RespawnPlayer(const Transform& place, AvatarMode mode)
{
    RespawnPlayer(place.Position(), place.Rotation(), mode);
}

WeaponSlotType BaseAvatar::SlotAfterRespawn(const Models::Loadout& loadout) const
{
    // Reads the slot still stored from the last life, so it must be called before SetAvatarMode
    // overwrites it. Someone who died with the melee weapon in hand comes back with the primary
    // one.
    const bool keepsSlot = !loadout.Character->IsInfected() && ActiveWeaponSlot() != WeaponSlotType::MeleeWeapon;
    return keepsSlot ? ActiveWeaponSlot() : WeaponSlotType::PrimaryWeapon;
}

void BaseAvatar::ReceivedDamage(uint8_t enemyPhotonNumber, int32_t damage)
{
    // Health stops at zero: a hit of 50 on a player with 30 left stores 0 and reports a change of
    // -30, while the flying number below still reads 50.
    ChangeHealth(enemyPhotonNumber, std::max(CharacterState->Health - damage, 0));
    // Damage numbers appear only over other players, and only for hits that the local player
    // dealt.
    if (IsMe || !GameManager::GameState()->IsMe(enemyPhotonNumber))
        return;
    if (const auto text = ObjectPoolManager::Instance()->Spawn<FlyingText>("FlyingText"))
        text->Setup(Format("{0}", std::abs(damage)), Head->Position());
}

void BaseAvatar::ChangeHealth(uint8_t dealerPhotonNumber, int32_t health)
{
    // The event goes out before the new health is stored, because the change is worked out from
    // the old value. Healing takes this path too, with a positive change and the player himself as
    // the dealer.
    UIEventManager::OnPlayerHealth(
        {PhotonNumber(), dealerPhotonNumber, health, health - CharacterState->Health, CharacterState->MaxHealth});
    CharacterState->Health = static_cast<int16_t>(health);
}

void BaseAvatar::PlayerDied(const PhotonPlayerDeath& death)
{
    // Set before the rest, so that CanBeWatched already turns this player down for whatever the
    // death sets off.
    IsDead = true;
    PlayDeathAudio();
    const auto game = GameManager::GameState();
    // The local player boasts only of killing somebody else, and not when the victim was infected.
    if (!IsMe && game->IsMe(death.AttackerPhotonNumber) && Team() != TeamID::Infected)
        game->MyAvatar->PlayKilledCharacterAudio();
    UIEventManager::OnPlayerDied({death.VictimPhotonNumber, CharacterState->MaxHealth, death});

    if (IsCarryingFuelRod())
    {
        UIEventManager::OnFuelRodEvent({FuelRodEventType::Dropped});
        SetCarryingItem(false);
    }
    // Puts the kit away and takes the weapon back in hand, so the shooter is the one equipped when
    // it is reset below.
    if (HasKitInHand())
        ToggleKit(false);
    if (WeaponShooter)
        WeaponShooter->Reset();
    m_Effects.EndAll();
    // A trace granted during this life ends with it, or the player would be outlined again after
    // his respawn.
    m_Traceable = false;
    SetHighlightEnabled(false, false);
}

Ref<Ragdoll> BaseAvatar::CreateRagdoll(const glm::vec3& force, BodyPart bodyPart)
{
    // The body takes its pose from the limbs of the figure, so call this before the figure is
    // disposed; hiding it does no harm. In first person there are no limbs to copy. The local
    // player's own body stays for a fixed time, whatever the settings say about others.
    const auto ragdoll = SpawnInMatch<Ragdoll>(CharacterPrefab() + "Ragdoll", Object().Position(), Object().Rotation());
    if (ragdoll)
        ragdoll->Simulate(MecanimController ? &MecanimController->Limbs() : nullptr, bodyPart, force,
                          Character()->SkinId.value_or(""),
                          IsMe ? OWN_RAGDOLL_SECS : Settings::Character()->RemoveAfterSecs);
    return ragdoll;
}

Ref<Explodable> BaseAvatar::CreateExplodable(const glm::vec3& force)
{
    const auto fragments =
        SpawnInMatch<Explodable>(CharacterPrefab() + "Explodable", Object().Position(), Object().Rotation());
    if (!fragments)
        return {};
    // The pose must be taken before the explosion, which throws the fragments from where they are.
    if (MecanimController)
        fragments->TakePose(MecanimController->Object());
    fragments->Explode(force, Character()->SkinId.value_or(""), FRAGMENT_SPREAD);
    return fragments;
}

bool BaseAvatar::BlowsApart(PlayerDeathType deathType)
{
    using enum PlayerDeathType;
    return deathType == Infected || deathType == Crushed || deathType == Exploded;
}

// What the player looks like and carries

void BaseAvatar::SetAvatarMode(AvatarMode mode, const Models::Loadout& loadout, WeaponSlotType slot,
                               bool initializeAmmoPool)
{
    // The order matters. Mode and loadout come first because the builders read them. The character
    // comes next, since building it gives weapon and kit back and the weapon then tells the new
    // figure its type. SetWeapon is virtual, so the local player's version runs here as well.
    Mode = mode;
    CharacterState->SetLoadout(loadout);
    UpdateCharacter();
    if (initializeAmmoPool)
        InitializeAmmoPool();
    SetWeapon(slot);
    UpdateKit();
    UpdateAudio();
}

void BaseAvatar::SetAvatarMode(AvatarMode mode, WeaponSlotType slot)
{
    // Passes the current loadout back in and leaves the ammunition alone, so a mere change of view
    // doesn't refill the weapons.
    SetAvatarMode(mode, CharacterState->GetLoadout(), slot, false);
}

void BaseAvatar::UpdateCharacter()
{
    if (!CanEquip("character"))
        return;
    SetHighlightEnabled(false, false); // the next look for hidden players outlines the new figure
    if (FPSHands)
        UnequipAll();
    // Weapon and kit are given back too and not rebuilt here, so whoever calls this alone must
    // follow it with SetWeapon and UpdateKit.
    DisposeKit();
    DisposeWeapon();
    DisposeCharacter();

    const auto pools = ObjectPoolManager::Instance();
    // Just one of the two is spawned, so elsewhere a test for MecanimController or FPSHands also
    // tells which view the player is built for.
    if (Mode == AvatarMode::ThirdPerson)
        MecanimController =
            pools->Spawn<::MecanimController>(CharacterPrefab(), Object().Position(), Object().Rotation(), &Object());
    else
        FPSHands = pools->Spawn<::FPSHands>("FPS_Hands_" + CharacterPrefab(), Head->Position(), Head->Rotation(), Head);
    if (MecanimController)
        MecanimController->Initialize(this);
    if (FPSHands)
        FPSHands->Initialize(this);
    SetVisible(IsVisible); // the dead stay hidden, whatever they put on
    // Each builder ends with this, so that a part made while the protection lasts shows it like
    // the others.
    m_Effects.ShowInvulnerability(true);
}

void BaseAvatar::SetWeapon(WeaponSlotType slot)
{
    if (!CanEquip("weapon"))
        return;
    if (WeaponShooter)
        WeaponShooter->Unequip();
    DisposeWeapon();
    // The slot is stored before Weapon() is asked for the active weapon, so that the lookup is for
    // the new slot.
    CharacterState->WeaponSlot = slot;

    if (const auto weapon = GameDataManager::Weapons.Find(Weapon()->Id))
        WeaponShooter = SpawnInMatch<BaseShooter>(PoolOfItem(weapon->Prefab));
    else
        Log::Warning(Format("Cannot find weapon {0} from Weapons", Weapon()->Id));
    // Stays empty when the weapon is unknown or the pool has none, which is why the shooter is
    // tested wherever it is used.
    if (WeaponShooter)
    {
        WeaponShooter->Initialize(this);
        if (MecanimController)
            MecanimController->SetWeaponType(WeaponShooter->Weapon());
        WeaponShooter->Equip();
    }
    m_Effects.ShowInvulnerability(true);
}

void BaseAvatar::UpdateKit()
{
    if (!CanEquip("kit"))
        return;
    if (HasKitInHand())
        BaseKit->Unequip();
    const auto kit = GameDataManager::Kits.Find(Kit()->Id);
    // An empty kit is a valid choice and just leaves the player without one; only an id that the
    // game data doesn't know is an error, and then the old kit stays.
    if (!kit && !Kit()->IsNullOrEmpty())
        return Log::Error("Can't find the Kit you're trying to equip. Kit:" + *Kit()->Id);
    if (kit && BaseKit && BaseKit->Object().Name == kit->Id)
        return Log::Warning("Not equipped QuickItem as it's already equipped");

    DisposeKit();
    if (kit)
    {
        const auto pool = PoolOfItem(kit->Prefab);
        Log::Info(Format("[BaseAvatar.SetKit] PlayerName:{0}, Prefab:{1}, Frame:{2}", CharacterState->PlayerName, pool,
                         Time::Frame));
        BaseKit = SpawnInMatch<::BaseKit>(pool);
    }
    if (BaseKit)
        BaseKit->Initialize(this, kit);
    m_Effects.ShowInvulnerability(true);
}

void BaseAvatar::UpdateAudio()
{
    DisposeAudio();
    m_Audio = ObjectPoolManager::Instance()->Spawn<AvatarAudio>(CharacterPrefab() + "Audio", {}, Spatial::NO_ROTATION,
                                                                &Object());
}

void BaseAvatar::DisposeCharacter()
{
    GiveBack(MecanimController);
    GiveBack(FPSHands);
}

void BaseAvatar::DisposeWeapon()
{
    GiveBack(WeaponShooter);
}

void BaseAvatar::DisposeKit()
{
    GiveBack(BaseKit);
}

void BaseAvatar::DisposeAudio()
{
    // The member is emptied before the object is recycled, so a second call finds nothing and does
    // nothing.
    if (const auto audio = std::exchange(m_Audio, {}))
        ObjectPoolManager::Instance()->Recycle(&audio->Object());
}

template <class T> void BaseAvatar::GiveBack(Ref<T>& part)
{
    if (!part)
        return;
    // The look of protection is taken off while the part is still held, or it would go back to the
    // pool with it and turn up on the next user. Emptying the reference makes a second call
    // harmless.
    m_Effects.ShowInvulnerability(false);
    part->Dispose();
    part = {};
}

void BaseAvatar::UnequipAll()
{
    if (WeaponShooter)
        WeaponShooter->Unequip();
    if (HasKitInHand())
        BaseKit->Unequip();
}

bool BaseAvatar::HasKitInHand() const
{
    return BaseKit && BaseKit->IsEquipped;
}

void BaseAvatar::ToggleKit(bool isKitInHand)
{
    // Needs both, since one takes the place of the other; without a kit or a weapon the hands stay
    // as they are. What is in hand is put away before the other is taken out.
    if (!BaseKit || !WeaponShooter)
        return;
    isKitInHand ? WeaponShooter->Unequip() : BaseKit->Unequip();
    isKitInHand ? BaseKit->Equip() : WeaponShooter->Equip();
}

void BaseAvatar::SetVisible(bool isVisible)
{
    IsVisible = isVisible;
    if (MecanimController)
        MecanimController->Object().SetActive(isVisible);
    if (FPSHands)
        FPSHands->Object().SetActive(isVisible);
    if (WeaponShooter && WeaponShooter->Weapon())
        WeaponShooter->Weapon()->SetVisible(false);
}

bool BaseAvatar::CanEquip(std::string_view thing) const
{
    if (Mode == AvatarMode::None)
        Log::Error(Format("Cannot equip a {0} when the Avatar.Mode is None. Must be either FirstPerson or ThirdPerson.",
                          thing));
    return Mode != AvatarMode::None;
}

std::string BaseAvatar::PoolOfItem(const std::optional<std::string>& prefab) const
{
    // A prefab named Rifle gives RifleTP in third person and RifleFP otherwise. Mode None would
    // also give FP, but CanEquip stops the callers before that.
    return prefab.value_or("") + (Mode == AvatarMode::ThirdPerson ? "TP" : "FP");
}

std::string BaseAvatar::CharacterPrefab() const
{
    const auto character = GameDataManager::Characters.Find(Character()->Id);
    // Falls back to the character's id when the game data doesn't know it. Figure, hands, voice,
    // body and fragments all build their pool names on this one.
    return (character ? character->Prefab : Character()->Id).value_or("");
}

// Ammunition

void BaseAvatar::Shoot()
{
    m_Ammunition.Shoot(ActiveWeaponSlot());
    m_Effects.EndInvulnerability();
}

void BaseAvatar::OnAmmoPoolChanged(const PhotonAmmoPool& pool)
{
    m_Ammunition.Set(pool);
    // The shooter is told only about the slot in hand; counts for other slots are just stored.
    if (WeaponShooter && pool.WeaponSlot == ActiveWeaponSlot())
        WeaponShooter->OnAmmoPoolChanged();
}

// Outlines and teleporters

bool BaseAvatar::IsTraceable() const
{
    const auto game = GameManager::GameState();
    const bool isOnMyTeam = game->MyAvatar && game->MyAvatar->Team() == Team();
    // This answer comes before the checks on self, death and visibility, so none of them can
    // overrule it.
    if (m_DebugTrace || (game->IsInfectedMatchState() && isOnMyTeam && Team() == TeamID::Infected))
        return true;
    if (IsMe || IsDead || !IsVisible)
        return false;
    // Being on the same team counts only where teams mean something: in scavenge matches, or when
    // the rivals of the round are the other team. Elsewhere only m_Traceable decides.
    const bool areTeamsKept = game->IsScavengeMatchState() || ModeRules::OfRound().Rivals == Rivals::OtherTeam;
    return m_Traceable || (isOnMyTeam && areTeamsKept);
}

void BaseAvatar::SetHighlightEnabled(bool isEnabled, bool isFriendly)
{
    // Without a change there is nothing to do, so each Add is matched by one Remove, and
    // UpdatePlayerHighlights may call this as often as it likes.
    if (std::exchange(m_IsHighlighted, isEnabled) == isEnabled)
        return;
    isEnabled ? Highlighter::Instance()->Add(Object(), isFriendly) : Highlighter::Remove(Object());
}

void BaseAvatar::TriggerActiveTeleporter()
{
    if (!ActiveTeleporter || !ActiveTeleporter->IsActive)
        return;
    KitManager::TriggerTeleporter(*ActiveTeleporter.Get());
    UIEventManager::OnTeleport({PhotonNumber()});
}
