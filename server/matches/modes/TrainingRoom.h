#pragma once

#include "server/matches/modes/MatchRoom.h"

/// The training ground: everybody comes and goes as he likes, and may bring a weapon that he doesn't own.
class TrainingRoom : public MatchRoom
{
public:
    TrainingRoom(HostedRoom& room, WebServer& web);

    void OnJoin(const Realtime::Player& player) override;

protected:
    PhotonLoadout ChooseLoadout(const Realtime::Player& player, const Models::Player& account) const override;
    void OnEnter(Fighter& fighter) override;
    void OnPlay(Fighter& fighter) override;
};
