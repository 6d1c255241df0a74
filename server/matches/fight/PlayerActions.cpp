#include "server/matches/fight/PlayerActions.h"

#include "core/util/Spatial.h"
#include "server/matches/Match.h"
#include "server/rooms/HostedRoom.h"

static constexpr float LONGEST_STEP = 3;      // metres between two reports; who is further away has not walked there
static constexpr double HEAD_START = 1;       // seconds for pushes, and for a game that guesses the room's time anew
static constexpr int MOST_SPAWNED = 5;        // infected that the spawners let live at once
static constexpr std::size_t MOST_HITS = 100; // that a game reports of one frame; a made-up count can promise 65,535

/// The deaths that a player can meet by himself; any other that he reports is a plain suicide.
static constexpr PlayerDeathType ACCIDENTS[] = {PlayerDeathType::Falling, PlayerDeathType::Crushed,
                                                PlayerDeathType::Exploded, PlayerDeathType::Poisoned};

template <Enumeration T> static bool IsKnown(T value)
{
    return std::ranges::count(ENUM_ENTRIES<T>, static_cast<int64_t>(value), &EnumEntry::Value) > 0;
}

bool PlayerActions::IsPlaying() const
{
    return m_Match.IsOn && m_Player.IsAlive;
}

bool PlayerActions::IsTraining() const
{
    return IsPlaying() && m_Match.Rules.IsPractice;
}

/// Whether the player can be so many metres from where he was by a time of the room. While his link was silent he has
/// walked on, so what counts is the time that he names, and not when his movements come.
bool PlayerActions::CanHaveWalked(float metres, double time)
{
    const double arrival = m_Player.WalkedUntil + metres / Fighter::FASTEST_PACE;
    const bool isTooSoon = arrival > time + HEAD_START;
    if (isTooSoon && !std::exchange(m_Player.MayLeap, false))
        return false;
    m_Player.WalkedUntil = isTooSoon ? time : std::max(arrival, time);
    return true;
}

void PlayerActions::SendUpdateCharacterState(const ShortVector3& position, uint8_t horizontalRotation,
                                             uint8_t verticalRotation, PlayerStates playerState, uint32_t time)
{
    if (!m_Player.IsAlive)
        return;
    auto& movement = m_Player.Movement;
    const float step = length(Spatial::Flat(position - movement.Position));
    const auto past = std::min(time, m_Match.Room.RoomTime()); // the player only guesses the time
    const bool startsEarly = !m_Match.IsOn && std::isfinite(m_Player.PlaysFrom) && step > LONGEST_STEP;
    if (startsEarly || !CanHaveWalked(step, past / 1000.0))
        return m_Match.Roster.Tell(
            m_Player, RoomMessage<&Events::OnCorrectMovement>(movement.Position, movement.HorizontalRotation));

    if (step <= LONGEST_STEP)
        m_Player.Score.Metres += step;
    movement = {m_Player.PhotonNumber, position, horizontalRotation, verticalRotation, playerState, past};
    m_Match.Roster.NoteMovement(m_Player);
}

void PlayerActions::SendSetWeaponSlot(WeaponSlotType weaponSlot)
{
    if (m_Player.TeamID != TeamID::Infected && IsKnown(weaponSlot))
        m_Match.Roster.Draw(m_Player, weaponSlot);
}

void PlayerActions::SendPlayerCommand(const PhotonPlayerCommand& command)
{
    const bool letsGo = command.Command == PlayerCommandType::MachinegunFire && command.Value != 1; // also the dead do
    if (!(m_Player.IsAlive || letsGo) || command.Command == PlayerCommandType::None || !IsKnown(command.Command))
        return;
    const PhotonPlayerCommand own{m_Player.PhotonNumber, command.Command, command.Value};
    m_Match.Roster.TellAll(RoomMessage<&Events::OnPlayerCommand>(own), &m_Player);
    auto* arm = m_Player.CurrentArm();
    if (!arm)
        return;
    if (command.Command == PlayerCommandType::Reload)
        return arm->Reload();
    if (letsGo)
        return arm->HoldTrigger(false);
    EndImmunity();
    m_Player.FiredSlot = m_Player.Slot;
    ++m_Player.Score.Shots;
    if (command.Command == PlayerCommandType::MachinegunFire)
        arm->HoldTrigger(true);
    else
        arm->Fire();
}

/// Who shoots can be shot. The game shows the immunity as an effect whose source is the player himself.
void PlayerActions::EndImmunity()
{
    if (Clock::Seconds() < std::exchange(m_Player.ImmuneUntil, 0))
        m_Match.Roster.TellAll(RoomMessage<&Events::OnPlayerExpiredEffect>(m_Player.PhotonNumber, *m_Player.PlayerId));
}

void PlayerActions::SendHitPlayer(const std::vector<PlayerHitData>& hits)
{
    for (const auto& hit : std::span(hits).first(std::min(hits.size(), MOST_HITS)))
        if (IsKnown(hit.BodyPart))
            m_Match.Damage.Hit(m_Player, hit);
}

void PlayerActions::SendPlayerSuicide(PlayerDeathType deathType, int32_t propId)
{
    const bool isAccident = std::ranges::count(ACCIDENTS, deathType) > 0;
    if (m_Player.IsAlive)
        m_Match.Lives.End(m_Player, {isAccident ? deathType : PlayerDeathType::Suicided, {}, propId});
}

void PlayerActions::SendPlayerRespawn()
{
    m_Match.Lives.AskForRespawn(m_Player);
}

void PlayerActions::SendPropEmitted(const glm::vec3& position, int32_t rotation, const std::string& propId)
{
    if (IsTraining())
        m_Match.Props.Emit(m_Player, propId, position, rotation);
}

void PlayerActions::SendPropHits(const std::vector<int32_t>& ids)
{
    for (const auto id : std::span(ids).first(std::min(ids.size(), MOST_HITS)))
    {
        m_Match.Props.Hit(m_Player, id);
        m_Match.Fuel.Hit(m_Player, id);
    }
}

void PlayerActions::SendPropDoorPerformAction(int32_t doorId, DoorAction action)
{
    m_Match.Props.MoveDoor(m_Player, doorId, action);
}

void PlayerActions::SendPropTeleporterTeleport(int32_t teleporterId)
{
    if (IsPlaying())
        m_Match.Props.Teleport(m_Player, teleporterId);
}

void PlayerActions::SendPropFuelContainerPerformAction(int32_t fuelContainerId, FuelContainerAction action)
{
    if (IsPlaying())
        m_Match.Fuel.Operate(m_Player, fuelContainerId, action);
}

void PlayerActions::SendPropDropZoneDepositFuelRod(int32_t dropZoneId)
{
    if (IsPlaying())
        m_Match.Fuel.Deposit(m_Player, dropZoneId);
}

void PlayerActions::SendKitEmitted(const glm::vec3& position, const glm::vec3& direction)
{
    if (IsPlaying())
        m_Match.Kits.Emit(m_Player, position, direction);
}

void PlayerActions::SendKitDeployed(int32_t id, const glm::vec3& position, const glm::vec3& rotation)
{
    m_Match.Kits.Deploy(m_Player, id, position, rotation);
}

void PlayerActions::SendKitTriggered(int32_t id)
{
    if (IsPlaying())
        m_Match.Kits.Use(m_Player, id);
}

void PlayerActions::SendKitHits(const std::vector<int32_t>& ids)
{
    for (const auto id : std::span(ids).first(std::min(ids.size(), MOST_HITS)))
        m_Match.Kits.Hit(m_Player, id);
}

void PlayerActions::SendInfectedSpawned(const std::string& infectedType)
{
    if (IsTraining() && m_Match.Figures.CountMonsters() < MOST_SPAWNED)
        m_Match.Figures.ReleaseNear(infectedType, m_Player.Position());
}
