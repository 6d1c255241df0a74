#pragma once

#include "server/chat/ChatService.h"
#include "server/rooms/RoomService.h"
#include "server/web/WebServer.h"

/// The settings of a room service for the players of a web API, which must outlast it. Its servers take the port and
/// the two after it, or any free ones for 0.
RoomServiceSettings RoomSettingsFor(WebServer& web, uint16_t port = 0);

/// The services that the game talks to, in this process.
class Services
{
public:
    /// Starts them. What players change is kept in the folder. They take the port and the four after it, or any free
    /// ones for 0.
    explicit Services(const std::filesystem::path& folder, uint16_t port = 0);

    /// The settings with which the game finds them, as a settings file holds them.
    std::string GameSettings() const;

    /// Each of them, for tests that let it fail.
    WebServer& Web() { return m_Web; }
    RoomService& Rooms() { return m_Rooms; }
    ChatService& Chat() { return m_Chat; }

private:
    WebServer m_Web;
    RoomService m_Rooms;
    ChatService m_Chat;
};
