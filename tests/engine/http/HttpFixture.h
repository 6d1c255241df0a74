#pragma once

#include "engine/http/Http.h"

#include <gtest/gtest.h>
#include <httplib.h>
#include <thread>

constexpr int CROWD = 100;

/// A server on a free port whose answer each test writes.
class TestServer
{
protected:
    TestServer()
    {
        const auto answer = [this](const auto& request, auto& response) { m_Answer(request, response); };
        m_Server.Get(".*", answer).Post(".*", answer).Put(".*", answer);
        m_Server.new_task_queue = [] { return new httplib::ThreadPool(CROWD); };
        m_Server.set_keep_alive_max_count(1); // its end waits for open connections
        socket_t socket = 0;
        m_Server.set_socket_options([&](socket_t each) { socket = each; });
        m_Address = "http://127.0.0.1:" + std::to_string(m_Server.bind_to_any_port("127.0.0.1"));
        listen(socket, CROWD); // the library lets only five wait
        m_Thread = std::thread([this] { m_Server.listen_after_bind(); });
        while (!m_Server.is_running())
            std::this_thread::yield();
    }

    ~TestServer() { Stop(); }

    /// Ends it, once all requests are answered.
    void Stop()
    {
        m_Server.stop();
        if (m_Thread.joinable())
            m_Thread.join();
    }

    /// Answers with bytes that never end, and counts the clients that have gone.
    void AnswerForever(httplib::Response& response, std::chrono::milliseconds pause)
    {
        const auto send = [this, pause](std::size_t, httplib::DataSink& sink) {
            std::this_thread::sleep_for(pause);
            const std::string piece(1 << 16, 'x');
            const bool isHeard = sink.write(piece.data(), piece.size());
            m_GoneClients += !isHeard;
            return isHeard;
        };
        response.set_chunked_content_provider("application/octet-stream", send);
    }

    httplib::Server m_Server;
    std::function<void(const httplib::Request&, httplib::Response&)> m_Answer;
    std::atomic<int> m_GoneClients = 0;
    std::string m_Address;
    std::thread m_Thread;
};

/// Sends requests to such a server.
class HttpFixture : public testing::Test, protected TestServer
{
protected:
    /// Steps frames until the request is done, or for too long.
    static const HttpReply& WaitFor(const HttpHandle& request)
    {
        const auto deadline = std::chrono::steady_clock::now() + std::chrono::seconds(20);
        while (!request->IsDone() && std::chrono::steady_clock::now() < deadline)
            Http::DeliverResults(std::chrono::milliseconds(1));
        return request->Reply();
    }
};
