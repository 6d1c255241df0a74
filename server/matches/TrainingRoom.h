#pragma once

#include "server/matches/MatchRoom.h"

/// The training ground: everybody comes and goes as he likes, and may bring a weapon that he doesn't own.
class TrainingRoom : public MatchRoom
{
public:
    TrainingRoom(HostedRoom& room, const WebServer& web);

    void OnJoin(const Realtime::Player& player) override;

protected:
    PhotonLoadout ChooseLoadout(const Realtime::Player& player, const Models::Player& account) const override;
    void OnEnter(Fighter& fighter) override;
    void OnPlay(Fighter& fighter) override;
    SpawnPointType ChooseSpawnPoint(const Fighter& fighter) const override;
};
