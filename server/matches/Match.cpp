#include "server/matches/Match.h"

#include "net/protocol/CustomProperties.h"
#include "server/matches/ground/MapGround.h"
#include "server/rooms/HostedRoom.h"

Match::Match(HostedRoom& room, const GameCatalogue& catalogue, const MatchRules& rules, const Models::Map& map)
    : Room(room)
    , Catalogue(catalogue)
    , Rules(rules)
    , Settings(rules.SettingsIn(catalogue.GameServerSettings))
    , Map(map)
{
}

void Match::Tick(float seconds)
{
    Lives.Tick();
    Figures.Tick(seconds);
    Kits.Tick();
    Props.Tick();
    Pickups.Tick();
    Fuel.Tick();
    Roster.RelayMovements();
}

void Match::Show(const Fighter& to)
{
    Lives.Show(to);
    Props.Show(to);
    Fuel.Show(to);
    Kits.Show(to);
    Pickups.Show(to);
}

void Match::Remove(Fighter& fighter)
{
    Fuel.LetGo(fighter);
    Kits.RemoveAll(&fighter);
    Figures.Forget(fighter);
    Roster.Remove(fighter);
}

const MapGround& Match::Ground()
{
    if (!m_Ground)
        m_Ground = &MapGround::Of(*Map.Id);
    return *m_Ground;
}

RoomType Match::Type() const
{
    return Room.Options().CustomRoomProperties.Get(CustomRoomProperties::RoomType, RoomType::SinglePlayer);
}
