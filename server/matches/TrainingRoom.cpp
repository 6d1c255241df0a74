#include "server/matches/TrainingRoom.h"

#include "net/protocol/CustomProperties.h"
#include "net/rooms/GameRoomEvents.h"
#include "net/wire/RoomMessage.h"
#include "server/rooms/HostedRoom.h"
#include "server/web/WebServer.h"
#include "server/web/WebState.h"

using Events = GameRoomEvents;

static constexpr double WARM_UP = 2; // seconds; the game needs one at least to see it

TrainingRoom::TrainingRoom(HostedRoom& room, const WebServer& web) : MatchRoom(room, web)
{
    m_SpawnImmunity = 0;
}

void TrainingRoom::OnJoin(const Realtime::Player& player)
{
    const RoomMessage<&Events::OnGameStarted> message;
    m_Room.Send({player.ActorNumber}, message.Code, message.Parameters);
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
    Spawn(fighter);
}

void TrainingRoom::OnPlay(Fighter& fighter)
{
    m_Roster.Tell(fighter, RoomMessage<&Events::OnSetTrainingMatchState>());
    m_Roster.TellScores();
}

SpawnPointType TrainingRoom::ChooseSpawnPoint(const Fighter& fighter) const
{
    const auto& properties = m_Room.Players().at(fighter.ActorNumber).CustomProperties;
    return properties.Get<SpawnPointType>(CustomPlayerProperties::SpawnPointType);
}
