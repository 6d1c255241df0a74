#pragma once

#include "engine/base/Clock.h"
#include "engine/base/Hash.h"
#include "engine/base/Log.h"
#include "server/web/WebServer.h"
#include "server/web/WebState.h"

#include <gtest/gtest.h>
#include <httplib.h>

/// Sends plain requests to a server on a free port.
class WebServerFixture : public testing::Test
{
protected:
    WebServerFixture()
    {
        Clock::Hold();
        Log::OnMessage.Add([this](const LogMessage& message) { m_Warnings += message.Type == LogType::Warning; });
        Start();
        m_Session = LogIn();
    }

    ~WebServerFixture() override
    {
        m_Server.reset();
        std::filesystem::remove_all(m_Folder);
    }

    /// Starts the server, or starts it again on what it has kept.
    void Start()
    {
        m_Server.reset();
        m_Server = std::make_unique<WebServer>(m_Folder);
    }

    /// Sends a GET, or a POST when there is a form.
    httplib::Response Send(const std::string& path, const httplib::Params& form = {}) const
    {
        httplib::Client client(m_Server->Address());
        const auto result = form.empty() ? client.Get(path) : client.Post(path, form);
        return result ? result.value() : httplib::Response();
    }

    /// Logs in with a pass key that the server gave out, or as a new guest.
    Models::PlayerSession LogIn(const Models::PlayerSession& known = {}) const
    {
        const auto id = known.PlayerId.value_or("");
        const auto hash = id.empty() ? "" : Sha256(id + *known.PassKey);
        const auto reply = Send("/sessions", {{"player_id", id}, {"auth_hash", hash}});
        return ReadWebJson<Models::PlayerSession>(reply.body, RECORD_KEYS).value_or(Models::PlayerSession());
    }

    /// Calls the API as the player of the session, whose id takes the place of "{own}" in the path.
    httplib::Response Call(std::string path, const httplib::Params& form = {}) const
    {
        if (const auto own = path.find("{own}"); own != path.npos)
            path.replace(own, 5, *m_Session.PlayerId);
        return Send(path + (path.find('?') == path.npos ? "?" : "&") + "session_token=" + *m_Session.SessionToken,
                    form);
    }

    /// The record that a call sends back; it must fit without a warning.
    template <class Record> Record Ask(const std::string& path, const httplib::Params& form = {})
    {
        const auto reply = Call(path, form);
        EXPECT_EQ(reply.status, 200) << path << ": " << reply.body;
        m_Warnings = 0;
        const auto record = ReadWebJson<Record>(reply.body, RECORD_KEYS);
        EXPECT_TRUE(record && m_Warnings == 0) << path << ": " << reply.body;
        return record.value_or(Record());
    }

    const std::filesystem::path m_Folder =
        std::filesystem::temp_directory_path() / ("skarnfell-server-" + std::to_string(getpid()));
    std::unique_ptr<WebServer> m_Server;
    Models::PlayerSession m_Session; ///< of who calls
    int m_Warnings = 0;
};
