/*
 * Keeps a map centred on one target and fills it with pooled blips for players, props and recent
 * deaths. Events of the match, the props and the kill camera either move the target or register
 * and unregister blips, which are held in two maps, by player number and by prop id, until Recycle
 * gives them back. OnLateUpdate takes the heading from the target, and TransformPosition and
 * TransformRotation turn world places and angles into map ones with it. A target must be set
 * before TransformPosition is called.
 */
#include "hud/map/MinimapUIViewController.h"

#include "avatar/camera/states/RangedKillcamCameraState.h"
#include "avatar/players/LocalAvatar.h"
#include "combat/bullets/Targets.h"
#include "combat/objectives/FuelContainer.h"
#include "combat/props/PropManager.h"
#include "core/flow/GameManager.h"
#include "core/pools/ObjectPoolManager.h"
#include "core/settings/Settings.h"
#include "core/states/MapConfiguration.h"
#include "core/util/Spatial.h"
#include "engine/render/Texture.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Resources.h"
#include "engine/ui/Image.h"
#include "engine/ui/Rect.h"
#include "match/flow/MultiplayerGameState.h"
#include "match/states/ModeRules.h"
#include "net/protocol/CustomProperties.h"
#include "net/rooms/BaseGameRoom.h"

// Blips of players, props, deaths and the target itself are all drawn from this one pool.
static constexpr std::string_view BLIP_POOL = "MinimapPlayerBlip";
static const std::string MINIMAP_PATH = "UI/Minimaps/";

/// Whose colour the blip of a container has in each state.
static const std::map<FuelContainerState, ObjectiveMarkerType> CONTAINER_LOOKS{
    {FuelContainerState::Closed, ObjectiveMarkerType::Locked},
    {FuelContainerState::Extracting, ObjectiveMarkerType::InProgress},
    {FuelContainerState::Jammed, ObjectiveMarkerType::Interrupted},
    {FuelContainerState::Extracted, ObjectiveMarkerType::Complete}};

// Without a local avatar nobody counts as a friend.
static bool IsFriend(const BaseAvatar& avatar)
{
    const auto me = GameManager::GameState()->MyAvatar;
    return me && Targets::AreTeamMates(*me, avatar);
}

/// Whether the local player may know where another one is.
static bool IsKnown(const BaseAvatar& avatar)
{
    const auto& rules = ModeRules::OfMatch();
    const auto me = GameManager::GameState()->MyAvatar;
    // Three ways to be known: as a friend, as one of the infected in a mode with waves, or as
    // anyone at all when the infected are the rivals and the local player is one of them. A
    // survivor in that last mode gets no such view of the others.
    return IsFriend(avatar) || (rules.HasWaves && avatar.Team() == TeamID::Infected) ||
           (rules.Rivals == Rivals::Infected && me && me->Team() == TeamID::Infected);
}

/// Gives the blip under a key back to its pool, if there is one.
static void Recycle(std::map<int32_t, Lease<MinimapBlipUIItem>>& blips, int32_t key)
{
    // Taking the entry out first means the key is gone whatever follows. An unknown key gives an
    // empty node, so callers need not check beforehand; an empty lease loses just its entry.
    const auto entry = blips.extract(key);
    if (!entry || !entry.mapped())
        return;
    // Cleared before it goes back, because the pool may hand it to another user afterwards.
    entry.mapped()->Clear();
    ObjectPoolManager::Instance()->Recycle(&entry.mapped()->Object());
}

void MinimapUIViewController::Open(bool skipAnimation)
{
    const auto room = MultiplayerGameState::CurrentRoom();
    // The hardest difficulty available still has a map, as only a greater one is too hard. A room
    // that states no difficulty has one too.
    const bool isTooHard =
        room && !GameManager::IsTraining() && room->CustomProperties.contains(CustomRoomProperties::Difficulty) &&
        room->CustomProperties.Get<Difficulty>(CustomRoomProperties::Difficulty) > m_HardestDifficultyAvailable;
    // The way out of the training ground lies in its place; there it only shows to be arranged.
    const bool isInTheWay = GameManager::IsTraining() && GameManager::GameState()->IsDeadPlayerState();
    if (!isTooHard && !isInTheWay)
        BaseUIViewController::Open(skipAnimation);
}

void MinimapUIViewController::SetTarget(Ref<SceneObject> target, BlipType type)
{
    m_Target = target;
    // The background is pinned to the pivot of the current map at each change of target; with no
    // map loaded it stays as it was.
    if (const auto map = GameManager::GameState()->Map)
        m_MinimapBackground->Initialize(BlipType::Map, map->MinimapPivot, false, false);
    // One blip serves all targets in turn and is only spawned again when the lease is empty. If
    // the pool yields none, the map still centres on the target.
    if (!m_TargetBlipUIItem)
        m_TargetBlipUIItem = SpawnBlip();
    if (m_TargetBlipUIItem)
        m_TargetBlipUIItem->Initialize(type, target, false, false);
}

void MinimapUIViewController::OnFuelContainerStateChanged(int32_t id, FuelContainerState state)
{
    // A state that is neither Collected nor among the looks leaves the colour as it is.
    if (state == FuelContainerState::Collected)
        UnregisterPropId(id);
    else if (CONTAINER_LOOKS.contains(state))
        SetPropColor(id, Settings::Objective()->GetHighlightColor(CONTAINER_LOOKS.at(state)));
}

void MinimapUIViewController::RegisterProp(PropBase& prop, BlipType type)
{
    // Gives back an earlier blip of this id, which would otherwise be overwritten below and never
    // recycled.
    UnregisterPropId(prop.Id);
    const auto blip = SpawnBlip();
    // Without an entry for the id, ShowContainers tries to register the container again next time.
    if (!blip)
        return;
    blip->Initialize(type, &prop.Object(), true, true);
    blip->SetColor(Settings::Objective()->LockedHighlight);
    m_PropBlipUIItems[prop.Id] = blip;
}

void MinimapUIViewController::SetPropColor(int32_t id, const Colour& colour) const
{
    if (const auto entry = m_PropBlipUIItems.find(id); entry != m_PropBlipUIItems.end() && entry->second)
        entry->second->SetColor(colour);
}

void MinimapUIViewController::UnregisterPropId(int32_t id)
{
    Recycle(m_PropBlipUIItems, id);
}

void MinimapUIViewController::RegisterPhotonNumber(uint8_t photonNumber)
{
    // Done even if the avatar turns out to be missing, so no old blip outlives its player.
    UnregisterPhotonNumber(photonNumber);
    const auto avatar = GameManager::GameState()->FindAvatar(photonNumber);
    const auto blip = avatar ? SpawnBlip() : nullptr;
    if (!blip)
        return;
    // The local avatar is tested first, so that it never shows as a friend; whoever is neither is
    // drawn as an enemy.
    const auto type = avatar->IsMe ? BlipType::Player : IsFriend(*avatar) ? BlipType::Friendly : BlipType::Enemy;
    blip->Initialize(type, &avatar->Object(), false, false);
    m_PlayerBlipUIItems[photonNumber] = blip;
}

void MinimapUIViewController::UnregisterPhotonNumber(uint8_t photonNumber)
{
    // The number widens to the int32_t key of the map, which lets one Recycle serve players and
    // props alike.
    Recycle(m_PlayerBlipUIItems, photonNumber);
}

glm::vec2 MinimapUIViewController::TransformPosition(const glm::vec3& position) const
{
    // The offset from the target is turned back by the heading, then loses its height. With
    // heading 0 and zoom 2, an offset of (3, 5, 4) becomes (6, 8).
    const auto way = Spatial::AngleAxis(-m_Heading, Spatial::UP) * (position - m_Target->Position());
    return glm::vec2(way.x, way.z) * m_ZoomFactor;
}

glm::vec2 MinimapUIViewController::MoveInside(glm::vec2 point) const
{
    // Half the width is the radius: with a width of 200, (300, 0) comes back as (100, 0), while
    // (30, 40) is unchanged.
    return Spatial::ClampLength(point, m_MinimapRectTransform->Size().x / 2);
}

void MinimapUIViewController::OnCreate()
{
    BaseUIViewController::OnCreate();
    // These events are static, so the subscriptions do not hang on one prop manager or camera
    // state.
    PropManager::OnStagedPropsChanged.Add(this, &MinimapUIViewController::ShowContainers);
    RangedKillcamCameraState::OnEnemyChosen.Add(this, &MinimapUIViewController::OnEnemyChosen);
    RangedKillcamCameraState::OnTargetChanged.Add(this, &MinimapUIViewController::OnEnemyChanged);
}

void MinimapUIViewController::OnLateUpdate()
{
    BaseUIViewController::OnLateUpdate();
    // While the HUD is being arranged or the rotation is locked, the last heading stays; if locked
    // from the start that is 0, with the world's z axis up.
    if (m_Target && !m_Customizing && !m_LockMapRotation)
        m_Heading = Spatial::EulerAngles(m_Target->Rotation()).y;
}

void MinimapUIViewController::OnOpenStart()
{
    const auto map = GameManager::GameState()->Map;
    // With no map the end iterator stands in, so a missing map and one without a picture leave by
    // the same exit, keeping the former picture.
    const auto image =
        map ? std::ranges::find(m_MinimapImages, map->Name(), &MinimapImage::Name) : m_MinimapImages.end();
    if (image == m_MinimapImages.end())
        return;
    m_MinimapBackground->Object().Get<Image>()->SetPicture(Resources::Load<Texture>(MINIMAP_PATH + image->Name));
    Rect::Of(m_MinimapBackground->Object()).SetSize(image->Size);
}

void MinimapUIViewController::ShowContainers()
{
    const auto& props = GameManager::GameState()->PropManager();
    // The iterator moves on before the id is unregistered, since that removes the entry it stood
    // on. Other iterators of a std::map stay valid.
    for (auto entry = m_PropBlipUIItems.begin(); entry != m_PropBlipUIItems.end();)
        if (const int32_t id = entry++->first; !props.TryGetProp(id))
            UnregisterPropId(id);
    for (const auto& container : props.GetProps<FuelContainer>())
    {
        if (!m_PropBlipUIItems.contains(container->Id))
            RegisterProp(*container, BlipType::FuelContainer);
        // Runs for new and old blips alike. A container already collected thus loses at once the
        // blip it was just given.
        OnFuelContainerStateChanged(container->Id, container->State);
    }
}

void MinimapUIViewController::ShowPlayer(const BaseAvatar& avatar)
{
    const bool isShown = GameManager::IsMultiplayer() && avatar.CanBeWatched() && IsKnown(avatar);
    // Registering again replaces the blip, so a change of team also changes its type.
    isShown ? RegisterPhotonNumber(avatar.PhotonNumber()) : UnregisterPhotonNumber(avatar.PhotonNumber());
}

void MinimapUIViewController::OnPlayerJoined(const PlayerJoinedEvent& event)
{
    if (const auto avatar = GameManager::GameState()->FindAvatar(event.PhotonNumber); avatar && avatar->IsMe)
        SetTarget(&avatar->Object(), BlipType::Player);
}

void MinimapUIViewController::OnPlayerRespawn(const PlayerRespawnEvent& event)
{
    const auto avatar = GameManager::GameState()->FindAvatar(event.PhotonNumber);
    if (!avatar)
        return;
    if (!avatar->IsMe)
        return ShowPlayer(*avatar);
    // The kill camera may have left the map centred on an enemy; this brings it back to the
    // player.
    SetTarget(&avatar->Object(), BlipType::Player);
    for (const auto& [number, other] : GameManager::GameState()->Avatars) // his friends may be others now
        if (!other->IsMe)
            ShowPlayer(*other);
}

void MinimapUIViewController::OnPlayerDied(const PlayerDiedEvent& event)
{
    const auto victim = GameManager::GameState()->FindAvatar(event.DeathData.VictimPhotonNumber);
    if (!victim)
        return;
    // The blip gets a position instead of the object, so it stays where the victim fell. It is
    // kept in neither map, so the display time must be above 0 for it to return to the pool.
    if (const auto blip = victim->IsMe ? nullptr : SpawnBlip(m_DeathBlipDisplaySec))
        blip->Initialize(BlipType::Death, victim->Object().Position(), true, false);
    UnregisterPhotonNumber(event.PhotonNumber);
}

void MinimapUIViewController::OnMatchEnd(const MatchEndEvent&)
{
    for (auto* const blips : {&m_PlayerBlipUIItems, &m_PropBlipUIItems})
        while (!blips->empty())
            Recycle(*blips, blips->begin()->first);
}

void MinimapUIViewController::OnEnemyChanged(Ref<BaseAvatar> enemy)
{
    // With the head as target, the heading follows the head's rotation.
    OnEnemyChosen(enemy->Head);
}

Ref<MinimapBlipUIItem> MinimapUIViewController::SpawnBlip(float seconds) const
{
    return ObjectPoolManager::Instance()->Spawn<MinimapBlipUIItem>(BLIP_POOL, {}, Spatial::NO_ROTATION,
                                                                   &m_MinimapRectTransform->Object(), seconds);
}

COMPONENT(MinimapUIViewController)
