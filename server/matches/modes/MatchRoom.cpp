#include "server/matches/modes/MatchRoom.h"

#include "net/protocol/CustomProperties.h"
#include "server/matches/fight/PlayerActions.h"
#include "server/rooms/HostedRoom.h"
#include "server/web/WebServer.h"

// In seconds.
static constexpr double STEP = 0.05;
static constexpr double LONGEST_STEP = 0.25;

// What a player's game may send: more than any honest one does, also when an outage of ten seconds ends.
static constexpr double OPERATIONS_PER_SECOND = 100;
static constexpr double MOST_OPERATIONS_AT_ONCE = 1000;

static const Models::Map& ChooseMap(HostedRoom& room, const GameCatalogue& catalogue, GameMode mode)
{
    auto maps = catalogue.Maps;
    std::erase_if(maps, [&](const auto& map) {
        return map->SpawnPoints.empty() || std::ranges::count(map->SupportedGameModes, EnumName(mode)) == 0;
    });
    if (const auto map =
            FindById(maps, room.Options().CustomRoomProperties.Get<std::string>(CustomRoomProperties::MapId)))
        return *map;
    const auto& map = *maps.at(RandomNumber(0, static_cast<int>(maps.size()) - 1));
    room.ChangeProperties(
        {{CustomRoomProperties::MapId, *map.Id}, {CustomRoomProperties::IsRandomMap, maps.size() > 1}});
    return map;
}

MatchRoom::MatchRoom(HostedRoom& room, WebServer& web, GameMode mode)
    : RoomPlugin(room)
    , m_Web(web)
    , m_Match(room, web.Catalogue(), MatchRules::Of(mode), ChooseMap(room, web.Catalogue(), mode))
    , m_LastStep(Clock::Seconds())
{
}

/// Whether a player hasn't flooded the room, whose thread all rooms share.
static bool IsPatientWith(Fighter& fighter)
{
    const double now = Clock::Seconds();
    fighter.BusyUntil = std::max(fighter.BusyUntil, now) + 1 / OPERATIONS_PER_SECOND;
    const bool isFlood = fighter.BusyUntil > now + MOST_OPERATIONS_AT_ONCE / OPERATIONS_PER_SECOND;
    if (isFlood)
        fighter.BusyUntil -= 1 / OPERATIONS_PER_SECOND;
    return !isFlood;
}

void MatchRoom::OnOperation(const Realtime::Player& player, uint8_t code, const Realtime::Parameters& content)
{
    auto* fighter = m_Match.Roster.FindActor(player.ActorNumber);
    if (!fighter && code == RoomMessage<&IGameRoom::SendJoinGame>::CODE)
        Enter(player);
    else if (fighter && fighter->IsWatching && !m_IsOver && IsPatientWith(*fighter))
    {
        PlayerActions actions(m_Match, *fighter);
        ReceiveMessage<IGameRoom>({code, content}, actions);
    }
}

void MatchRoom::OnLeave(const Realtime::Player& player)
{
    auto* fighter = m_Match.Roster.FindActor(player.ActorNumber);
    if (!fighter || m_IsOver)
        return;
    Log::Info(Format("A player leaves {0} after {1:0} m and {2} shots", m_Match.Rules.Mode, fighter->Score.Metres,
                     fighter->Score.Shots));
    m_Match.Remove(*fighter);
    m_Match.Scores.Tell();
}

void MatchRoom::OnTick()
{
    const double seconds = Clock::Seconds() - m_LastStep;
    if (seconds < STEP || m_IsOver)
        return;
    m_LastStep += seconds;
    OnStep();
    if (m_IsOver || !m_Match.HasGround())
        return;
    for (auto& fighter : m_Match.Roster)
        if (m_Match.IsOn && Clock::Seconds() >= fighter.PlaysFrom)
        {
            fighter.PlaysFrom = INFINITY;
            OnPlay(fighter);
        }
    m_Match.Tick(static_cast<float>(std::min(seconds, LONGEST_STEP)));
}

PhotonLoadout MatchRoom::ChooseLoadout(const Realtime::Player&, const Models::Player& account) const
{
    return account.Loadout->GetPhotonLoadout();
}

void MatchRoom::Enter(const Realtime::Player& player)
{
    const auto account = m_Web.FindPlayer(player.UserId).value();
    auto& fighter = m_Match.Roster.AddPerson(player.ActorNumber);
    // He may be back before his old link has timed out, and his game would take both for himself.
    if (const auto former = std::ranges::find(m_Match.Roster, account.Id, &Fighter::PlayerId);
        former != m_Match.Roster.end())
        m_Match.Remove(*former);
    fighter.PlayerId = account.Id;
    fighter.Name = account.Profile->Name;
    fighter.Level = account.Profile->Level;
    fighter.Loadout = fighter.OwnLoadout = ChooseLoadout(player, account);
    fighter.Restore(m_Web.Catalogue());
    OnArrive(fighter);

    Introduce(fighter, fighter); // before he hears of anybody else
    for (const auto& other : m_Match.Roster)
        if (&other != &fighter && other.Role == Role::Person)
        {
            Introduce(other, fighter);
            Introduce(fighter, other);
        }
    OnEnter(fighter);
}

void MatchRoom::Introduce(const Fighter& fighter, const Fighter& to)
{
    m_Match.Roster.Tell(to, RoomMessage<&Events::OnPlayerJoinedGame>(fighter));
    m_Match.Roster.Tell(to, RoomMessage<&Events::OnSetLoadout>(fighter.PhotonNumber, fighter.TeamID, *fighter.Loadout));
}

void MatchRoom::WarmUp(Fighter& fighter, double seconds)
{
    fighter.PlaysFrom = Clock::Seconds() + seconds;
    const uint32_t finish = m_Room.RoomTime() + Realtime::ToMilliseconds(seconds);
    m_Match.Roster.Tell(fighter, RoomMessage<&Events::OnSetWarmupMatchState>(finish));
    if (!std::exchange(fighter.IsWatching, true))
        m_Match.Show(fighter);
}
