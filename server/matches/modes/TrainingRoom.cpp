#include "server/matches/modes/TrainingRoom.h"

#include "net/protocol/CustomProperties.h"
#include "server/rooms/HostedRoom.h"
#include "server/web/WebServer.h"
#include "web/records/RecordKeys.h"

static constexpr double WARM_UP = 2; // seconds; the game needs one at least to see it

TrainingRoom::TrainingRoom(HostedRoom& room, WebServer& web) : MatchRoom(room, web, GameMode::Training)
{
    m_Match.IsOn = true;
}

void TrainingRoom::OnJoin(const Realtime::Player& player)
{
    m_Room.Send({player.ActorNumber}, RoomMessage<&Events::OnGameStarted>());
}

/// The player's own loadout, but with the weapon that is being tried, at the level at which it's owned, if it is.
PhotonLoadout TrainingRoom::ChooseLoadout(const Realtime::Player& player, const Models::Player& account) const
{
    auto loadout = MatchRoom::ChooseLoadout(player, account);
    const auto* json = player.CustomProperties.Find<std::string>(CustomPlayerProperties::TryWeapon);
    const auto tried = json ? ReadWebJson<Models::Loadout>(*json, RECORD_KEYS) : std::nullopt;
    if (!tried || !tried->PrimaryWeapon)
        return loadout;
    const auto& id = tried->PrimaryWeapon->Id;
    const auto weapon = FindById(m_Web.Catalogue().Weapons, id);
    if (const auto owned = FindById(account.Inventory->Weapons, id))
        loadout.PrimaryWeapon = owned->GetPhotonWeapon();
    else if (weapon && weapon->AppearsInInventory)
        loadout.PrimaryWeapon = {id, 1, ""};
    return loadout;
}

void TrainingRoom::OnEnter(Fighter& fighter)
{
    WarmUp(fighter, WARM_UP);
    m_Match.Lives.Spawn(fighter);
}

void TrainingRoom::OnPlay(Fighter& fighter)
{
    m_Match.Roster.Tell(fighter, m_Match.Rules.Play());
    m_Match.Scores.Tell();
}
