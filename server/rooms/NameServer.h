#pragma once

#include "server/rooms/RoomServer.h"

/// Knows the regions, and sends players to the master server of theirs.
class NameServer : public RoomServer
{
public:
    NameServer(const RoomServiceSettings& settings, const Realtime::Address& address,
               std::vector<Realtime::Region> regions);

private:
    void OnAuthenticated(const Question& question, const Realtime::AuthenticationRequest& request) override;
    void OnQuestion(const Question& question) override;

    const std::vector<Realtime::Region> m_Regions;
};
