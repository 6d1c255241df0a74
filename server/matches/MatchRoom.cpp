#include "server/matches/MatchRoom.h"

#include "core/util/AngleConversion.h"
#include "net/protocol/CustomProperties.h"
#include "net/rooms/GameRoomEvents.h"
#include "net/wire/RoomMessage.h"
#include "server/rooms/HostedRoom.h"
#include "server/web/WebServer.h"
#include "server/web/WebState.h"

using Events = GameRoomEvents;

MatchRoom::MatchRoom(HostedRoom& room, const WebServer& web)
    : RoomPlugin(room)
    , m_Web(web)
    , m_Roster(room)
    , m_Actions(room, m_Roster, web.Catalogue())
{
}

void MatchRoom::OnOperation(const Realtime::Player& player, uint8_t code, const Realtime::Parameters& content)
{
    if (auto* fighter = m_Roster.FindActor(player.ActorNumber))
        m_Actions.Take(*fighter, {code, content});
    else if (code == RoomMessage<&IGameRoom::SendJoinGame>::CODE)
        Enter(player);
}

void MatchRoom::OnLeave(const Realtime::Player& player)
{
    if (m_Roster.Remove(player.ActorNumber))
        m_Roster.TellScores();
}

void MatchRoom::OnTick()
{
    for (auto& fighter : m_Roster)
    {
        if (Clock::Seconds() >= fighter.RespawnsAt)
            Spawn(fighter);
        if (Clock::Seconds() >= fighter.PlaysFrom)
        {
            fighter.PlaysFrom = INFINITY;
            OnPlay(fighter);
        }
    }
    m_Actions.Tick();
}

PhotonLoadout MatchRoom::ChooseLoadout(const Realtime::Player&, const Models::Player& account) const
{
    return account.Loadout->GetPhotonLoadout();
}

void MatchRoom::Enter(const Realtime::Player& player)
{
    const auto account = m_Web.FindPlayer(player.UserId).value();
    auto& fighter = m_Roster.Add(player.ActorNumber);
    fighter.PlayerId = account.Id;
    fighter.Name = account.Profile->Name;
    fighter.Loadout = ChooseLoadout(player, account);
    fighter.Restore(m_Web.Catalogue());

    Introduce(fighter, fighter); // before he hears of anybody else
    for (const auto& other : m_Roster)
        if (&other != &fighter)
        {
            Introduce(other, fighter);
            Introduce(fighter, other);
        }
    OnEnter(fighter);
}

void MatchRoom::Introduce(const Fighter& fighter, const Fighter& to)
{
    m_Roster.Tell(to, RoomMessage<&Events::OnPlayerJoinedGame>(fighter));
    m_Roster.Tell(to, RoomMessage<&Events::OnSetLoadout>(fighter.PhotonNumber, fighter.TeamID, *fighter.Loadout));
}

/// What tells that a player lives, and where.
static Realtime::EventData RespawnOf(const Fighter& fighter)
{
    const auto& movement = fighter.Movement;
    return RoomMessage<&Events::OnPlayerRespawned>({fighter.PhotonNumber, fighter.Name, fighter.Health,
                                                    fighter.MaxHealth, movement.Position, movement.HorizontalRotation,
                                                    fighter.TeamID, fighter.Loadout});
}

void MatchRoom::WarmUp(Fighter& fighter, double seconds)
{
    fighter.PlaysFrom = Clock::Seconds() + seconds;
    const uint32_t finish = m_Room.RoomTime() + Realtime::ToMilliseconds(seconds);
    m_Roster.Tell(fighter, RoomMessage<&Events::OnSetWarmupMatchState>(finish));
    for (const auto& other : m_Roster)
    {
        if (&other == &fighter)
            continue;
        if (other.IsAlive)
        {
            m_Roster.Tell(fighter, RespawnOf(other)); // as if unhurt
            m_Roster.Tell(fighter, RoomMessage<&Events::OnPlayerReceivedHealth>(other.PhotonNumber, other.Health));
        }
        m_Roster.Tell(fighter, RoomMessage<&Events::OnSetWeaponSlot>(other.PhotonNumber, other.Slot));
    }
}

void MatchRoom::Spawn(Fighter& fighter)
{
    fighter.Restore(m_Web.Catalogue());
    fighter.IsAlive = true;
    fighter.RespawnsAt = INFINITY;
    fighter.ImmuneUntil = Clock::Seconds() + m_SpawnImmunity;
    const auto place = FindSpawnPoint(fighter);
    const auto rotation = AngleConversion::Angle2Byte(static_cast<float>(place.Rotation));
    fighter.Movement = {fighter.PhotonNumber, place.Position, rotation, 0, PlayerStates::Grounded, m_Room.RoomTime()};

    m_Roster.TellAll(RespawnOf(fighter));
    for (const auto& [slot, arm] : fighter.Arms)
        if (arm.Rounds().CurrentMagazine > 0)
            m_Roster.Tell(fighter, RoomMessage<&Events::OnAmmoPoolChanged>(arm.Rounds()));
}

/// One of the map's places of the kind that the mode chooses, or the map's origin when it has none.
Models::MapSpawnPoint MatchRoom::FindSpawnPoint(const Fighter& fighter) const
{
    const auto mapId = m_Room.Options().CustomRoomProperties.Get<std::string>(CustomRoomProperties::MapId);
    const auto map = FindById(m_Web.Catalogue().Maps, mapId);
    auto places = map ? map->SpawnPoints : Models::ListOf<Models::MapSpawnPoint>();
    const auto kind = EnumName(ChooseSpawnPoint(fighter));
    std::erase_if(places, [&](const auto& place) { return place->Type != kind; });
    return places.empty() ? Models::MapSpawnPoint() : *places[fighter.PhotonNumber % places.size()];
}
