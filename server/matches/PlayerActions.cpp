#include "server/matches/PlayerActions.h"

#include "net/rooms/GameRoomEvents.h"
#include "net/wire/RoomMessage.h"
#include "server/rooms/HostedRoom.h"
#include "server/web/Catalogue.h"

#include <glm/geometric.hpp>

using Events = GameRoomEvents;

static constexpr double RESPAWN_DELAY = 0.1;   // seconds after which the player's screen has surely turned black
static constexpr double RELAY_INTERVAL = 0.05; // seconds
static constexpr uint32_t STILL_TIME = 100;    // milliseconds without a movement after which a player stands still

PlayerActions::PlayerActions(HostedRoom& room, Roster& roster, const GameCatalogue& catalogue)
    : m_Room(room)
    , m_Roster(roster)
    , m_Catalogue(catalogue)
{
}

void PlayerActions::Take(Fighter& fighter, const Realtime::EventData& message)
{
    m_Present = &fighter;
    ReceiveMessage<IGameRoom>(message, *this);
}

void PlayerActions::Tick()
{
    for (auto& fighter : m_Roster)
        if (auto* arm = fighter.CurrentArm(); arm && arm->FinishReloading())
            m_Roster.Tell(fighter, RoomMessage<&Events::OnAmmoPoolChanged>(arm->Rounds()));
    if (Clock::Seconds() >= m_NextRelay)
    {
        m_NextRelay = Clock::Seconds() + RELAY_INTERVAL;
        RelayMovements();
    }
}

void PlayerActions::SendUpdateCharacterState(const ShortVector3& position, uint8_t horizontalRotation,
                                             uint8_t verticalRotation, PlayerStates playerState, uint32_t time)
{
    if (!m_Present->IsAlive)
        return;
    const auto past = std::min(time, m_Room.RoomTime()); // the player only guesses the time
    m_Present->Movement = {m_Present->PhotonNumber, position, horizontalRotation, verticalRotation, playerState, past};
    m_Movements.push_back(m_Present->Movement);
}

void PlayerActions::RelayMovements()
{
    const uint32_t now = m_Room.RoomTime();
    for (auto& fighter : m_Roster)
        if (fighter.IsAlive && now - fighter.Movement.Time > STILL_TIME)
        {
            fighter.Movement.Time = now; // he tells nothing, but the others would see him run on
            m_Movements.push_back(fighter.Movement);
        }
    if (!m_Movements.empty())
        m_Roster.TellAll(RoomMessage<&Events::OnSetCharacterStates>(m_Movements), false);
    m_Movements.clear();
}

void PlayerActions::SendSetWeaponSlot(WeaponSlotType weaponSlot)
{
    if (auto* arm = m_Present->CurrentArm())
        arm->PutAway();
    m_Present->Slot = weaponSlot;
    m_Roster.TellAll(RoomMessage<&Events::OnSetWeaponSlot>(m_Present->PhotonNumber, weaponSlot), true, m_Present);
}

void PlayerActions::SendPlayerCommand(const PhotonPlayerCommand& command)
{
    const PhotonPlayerCommand own{m_Present->PhotonNumber, command.Command, command.Value};
    m_Roster.TellAll(RoomMessage<&Events::OnPlayerCommand>(own), true, m_Present);
    auto* arm = m_Present->CurrentArm();
    if (!arm)
        return;
    if (command.Command == PlayerCommandType::Reload)
        return arm->Reload();
    m_Present->ImmuneUntil = 0; // who shoots can be shot
    if (command.Command == PlayerCommandType::MachinegunFire)
        arm->HoldTrigger(command.Value == 1);
    else
        arm->Fire();
}

void PlayerActions::SendPlayerRespawn()
{
    if (!m_Present->IsAlive)
        m_Present->RespawnsAt = std::min(m_Present->RespawnsAt, Clock::Seconds() + RESPAWN_DELAY);
}

void PlayerActions::SendPlayerSuicide(PlayerDeathType deathType, int32_t propId)
{
    if (!m_Present->IsAlive)
        return;
    Die(*m_Present, {deathType, m_Present->PhotonNumber, 0, propId});
    m_Roster.TellScores();
}

void PlayerActions::SendHitPlayer(const std::vector<PlayerHitData>& hits)
{
    for (const auto& hit : hits)
    {
        auto* victim = m_Roster.Find(hit.VictimPhotonNumber);
        if (m_Present->IsAlive && victim && victim != m_Present && victim->IsAlive &&
            Clock::Seconds() >= victim->ImmuneUntil)
            Hurt(*victim, hit);
    }
}

void PlayerActions::Hurt(Fighter& victim, const PlayerHitData& hit)
{
    auto* arm = m_Present->CurrentArm();
    const int hits = arm ? arm->TakeHits(victim.PhotonNumber, hit.HitCount) : 0;
    if (hits == 0)
        return;
    const float perHit = arm->DamageAt(glm::length(m_Present->Movement.Position - victim.Movement.Position));
    const float factor = hit.BodyPart == BodyPart::Head ? m_Catalogue.GameServerSettings.HeadshotMultiplier : 1;
    const auto damage = static_cast<uint16_t>(std::lround(perHit * factor * static_cast<float>(hits)));

    victim.Health = static_cast<int16_t>(std::max(victim.Health - damage, 0));
    m_Roster.TellAll(
        RoomMessage<&Events::OnPlayerReceivedDamage>(victim.PhotonNumber, damage, m_Present->PhotonNumber, 0));
    if (victim.Health == 0)
        Kill(victim, hit.BodyPart);
}

void PlayerActions::Kill(Fighter& victim, BodyPart bodyPart)
{
    Die(victim, {PlayerDeathType::Killed, victim.PhotonNumber, m_Present->PhotonNumber, 0, bodyPart});
    ++m_Present->Score.Kills;
    const auto& worth = m_Catalogue.ScoringEvents;
    const auto kill = std::ranges::find_if(worth.Kills, [&](const auto& each) {
        return !each->VictimCharacterId || each->VictimCharacterId == victim.Loadout->Character->Id;
    });
    if (kill != worth.Kills.end())
        Reward(victim, PlayerScoreType::Kill, (*kill)->ScoringEvent->Points);
    if (bodyPart == BodyPart::Head)
        Reward(victim, PlayerScoreType::HeadshotKill, worth.HeadshotKill->Points);
    m_Roster.TellScores();
}

void PlayerActions::Reward(const Fighter& victim, PlayerScoreType deed, int32_t points)
{
    m_Present->Score.Score += points;
    const PlayerScoreData reward{m_Present->PhotonNumber, victim.PhotonNumber, deed, points};
    m_Roster.Tell(*m_Present, RoomMessage<&Events::OnPlayerScored>(reward));
}

void PlayerActions::Die(Fighter& victim, const PhotonPlayerDeath& death)
{
    victim.IsAlive = false;
    victim.Health = 0;
    ++victim.Score.Deaths;
    m_Roster.TellAll(RoomMessage<&Events::OnPlayerDied>(death));
}
