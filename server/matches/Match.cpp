#include "server/matches/Match.h"

#include "engine/base/Clock.h"
#include "net/protocol/CustomProperties.h"
#include "server/rooms/HostedRoom.h"
#include "web/records/SharedRules.h"

Match::Match(HostedRoom& room, const GameCatalogue& catalogue, const MatchRules& rules, const Models::Map& map)
    : Room(room)
    , Catalogue(catalogue)
    , Rules(rules)
    , Settings(rules.SettingsIn(catalogue.GameServerSettings))
    , Map(map)
    , m_Ground(MapGround::Of(*map.Id))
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

bool Match::HasGround() const
{
    return m_Ground.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

RoomType Match::Type() const
{
    return Room.Options().CustomRoomProperties.Get(CustomRoomProperties::RoomType, RoomType::SinglePlayer);
}

bool Match::IsPublic() const
{
    return SharedRules::IsPublic(Type(), Room.Options().IsVisible);
}

bool Match::HasPlayedHalf(const Fighter& fighter) const
{
    return 2 * fighter.SecondsIn() >= Clock::Seconds() - Start;
}
