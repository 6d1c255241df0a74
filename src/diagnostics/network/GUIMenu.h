#pragma once

#include "engine/realtime/RealtimeClient.h"
#include "engine/scene/Component.h"

/// Tries the room service with a client of its own, past all of the game's: connects, makes a room, lists rooms.
class GUIMenu : public Component
{
public:
    /// Whether it has a client that is connected, or on its way.
    bool IsConnected() const;

    /// Logs the rooms that the client knows.
    void ListRooms() const;

    DESCRIBE_AFTER(Component, GUIMenu, m_MasterServerAddress, m_UsesLogin)

private:
    void OnUpdate() override;
    void OnGUI() override;
    void OnQuit() override;

    void DrawState();
    void Connect();
    void CreateRoom() const;

    std::string m_MasterServerAddress;
    bool m_UsesLogin = false; ///< for a service that lets no stranger in: goes to the player's region, and as he
    std::optional<Realtime::ClientState> m_ClientState; ///< the one that was logged last
    std::unique_ptr<Realtime::RealtimeClient> m_LoadbalancingClient;
    std::string m_RoomName;
};
