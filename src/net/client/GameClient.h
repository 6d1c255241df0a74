#pragma once

#include "core/util/LimitedQueue.h"
#include "engine/realtime/RealtimeClient.h"
#include "net/protocol/RoomEnterFailureCause.h"

class BaseGameRoom;

/// The game's client of the room service: it connects as the player who is logged in, chooses the region, and makes the
/// room of the right mode.
class GameClient : public Realtime::RealtimeClient, public Referable
{
public:
    static constexpr int PING_BUFFER = 3; ///< how many of a region's latest pings count

    /// Takes the addresses and names that the settings and the login gave.
    explicit GameClient(bool isDebug);

    std::string LastError; ///< the last trouble with the service
    bool IsDebug;          ///< the client logs more of what it does
    std::string Region;    ///< the code of the region that the client connects to; empty until one is chosen

    /// Now on the service's clock, in milliseconds.
    uint32_t ServerTime() const { return Peer->ServerTime(); }

    /// Begins to connect to the master server.
    bool ConnectToMaster();

    /// Chooses the region that the player has set, or else the one with the shortest pings.
    void UpdateRegion();

    /// How long a region's latest pings took on average, in milliseconds; -1 when there are none.
    int32_t GetAveragePing(const std::string& region) const;
    void AddPingResult(const std::string& region, int32_t milliseconds);
    void ClearPingResults(const std::string& region) { m_Pings.erase(region); }

    /// Takes the latest answer of the service, if there is a new one.
    std::optional<Realtime::OperationResponse> GetOperationResponse() { return std::exchange(m_OperationResponse, {}); }

    /// Why the game refused the latest operation.
    ::RoomEnterFailureCause RoomEnterFailureCause() const { return m_RoomEnterFailureCause; }

    /// Whether the current room has told of the player's own coming, which it does a moment after it has let him in.
    bool IsWelcomed() const { return m_IsWelcomed; }

    /// Parts the current room from the service: it hears no more events, and what it sends is lost.
    void RemoveRoomLogic();

private:
    void DebugReturn(LogType level, const std::string& message) override;
    void OnOperationResponse(const Realtime::OperationResponse& response) override;
    void OnStatusChanged(Realtime::StatusCode code) override;
    std::shared_ptr<Realtime::Room> CreateRoom(const std::string& name, const Realtime::Parameters& answer) override;

    void AddRoomLogic(BaseGameRoom& room);
    void Trace(std::string_view text) const;

    std::map<std::string, LimitedQueue<int32_t>> m_Pings; // by region
    std::optional<Realtime::OperationResponse> m_OperationResponse;
    ::RoomEnterFailureCause m_RoomEnterFailureCause{};
    bool m_IsWelcomed = false;
};
