#pragma once

#include "engine/realtime/Endpoint.h"
#include "engine/realtime/Message.h"
#include "server/Strangers.h"
#include "server/rooms/Faults.h"
#include "server/rooms/RoomServiceSettings.h"

/// One server of the room service. Clients open links to it, prove who they are, and then ask.
class RoomServer
{
public:
    RoomServer(Realtime::ServerKind kind, const RoomServiceSettings& settings, const Realtime::Address& address);
    virtual ~RoomServer() = default;
    RoomServer(const RoomServer&) = delete;
    RoomServer& operator=(const RoomServer&) = delete;

    /// Where the server listens.
    Realtime::Address OwnAddress() const { return m_Endpoint.OwnAddress(); }

    /// The system's handle of its socket.
    int Handle() const { return m_Endpoint.Handle(); }

    /// Handles what has come, with the faults that are on.
    void Run(const std::vector<Fault>& faults);

protected:
    /// What a client asks.
    struct Question
    {
        Realtime::LinkId Link;
        uint8_t Operation;
        Realtime::Parameters Parameters;
    };

    /// When a client has proved who it is.
    virtual void OnAuthenticated(const Question& question, const Realtime::AuthenticationRequest& request) = 0;

    /// When a client asks anything else.
    virtual void OnQuestion(const Question& question) = 0;

    /// When a client raises an event.
    virtual void OnRaised(Realtime::LinkId, uint8_t, const Realtime::Parameters&) {}

    /// When a client has gone: by his own will, or because the link is lost.
    virtual void OnGone(Realtime::LinkId, bool) {}

    /// In every turn.
    virtual void OnTurn() {}

    void Answer(const Question& question, Realtime::ReturnCode code, const Realtime::Parameters& parameters = {});

    /// Drops all that is known of a client.
    void Forget(Realtime::LinkId link, bool hasQuit = false);

    /// Answers that all is well, with what was asked for.
    void Answer(const Question& question, const Realtime::Value& record);

    const RoomServiceSettings& m_Settings;
    Realtime::Endpoint m_Endpoint;
    std::map<Realtime::LinkId, std::string> m_Users; ///< who the clients have proved to be

private:
    struct Delayed
    {
        double Due; // in seconds
        Question What;
    };

    void Take(const Realtime::Arrival& arrival, const std::vector<Fault>& faults);
    void Take(const Question& question, const std::vector<Fault>& faults);
    void Consider(const Question& question);
    void Authenticate(const Question& question);
    void Drop(Realtime::LinkId link);

    const Realtime::ServerKind m_Kind;
    Strangers m_Strangers;
    std::vector<Delayed> m_Delayed;
};
