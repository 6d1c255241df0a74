#include "engine/http/HttpFixture.h"

#include <latch>

using namespace std::chrono_literals;

using HttpRequestTest = HttpFixture;

TEST_F(HttpRequestTest, ARequestStaysAsItLooksUntilTheNextFrame)
{
    std::atomic<bool> isAnswered = false;
    m_Answer = [&](const auto&, auto&) { isAnswered = true; };
    const auto answered = Http::Get(m_Address);
    while (!isAnswered)
        std::this_thread::yield();
    std::this_thread::sleep_for(20ms);
    EXPECT_FALSE(answered->IsDone());
    EXPECT_ANY_THROW(answered->Reply());
    WaitFor(answered);

    answered->Abort();
    Http::DeliverResults();
    EXPECT_EQ(answered->Reply().Error, "");
}

TEST_F(HttpRequestTest, AbortedAndForgottenRequestsEnd)
{
    std::atomic<int> starts = 0;
    m_Answer = [&](const auto&, auto& response) {
        AnswerForever(response, 1ms);
        ++starts;
    };
    const auto aborted = Http::Get(m_Address);
    auto forgotten = Http::Get(m_Address);
    while (starts < 2)
        Http::DeliverResults(1ms);

    forgotten.reset();
    aborted->Abort();
    EXPECT_FALSE(aborted->IsDone());
    Http::DeliverResults();
    ASSERT_TRUE(aborted->IsDone());
    EXPECT_NE(aborted->Reply().Error, "");
    EXPECT_EQ(aborted->Reply().Status, 0);
    while (m_GoneClients < 2) // else the test never ends
        std::this_thread::yield();
}

TEST_F(HttpRequestTest, NoProxyIsAskedForThisMachine)
{
    setenv("http_proxy", "http://127.0.0.1:9", true); // where nobody listens
    m_Answer = [](const auto&, auto& response) { response.set_content("here", "text/plain"); };
    EXPECT_EQ(WaitFor(Http::Get(m_Address)).Body, "here");
    EXPECT_NE(WaitFor(Http::Get("http://localhost.invalid")).Error, "");
}

TEST_F(HttpRequestTest, AHundredRequestsRunAtOnce)
{
    std::latch allAreHere(CROWD);
    m_Answer = [&](const auto& request, auto& response) {
        allAreHere.arrive_and_wait();
        response.set_content(request.path, "text/plain");
    };
    std::vector<HttpHandle> requests;
    for (int i = 0; i < CROWD; ++i)
        requests.push_back(Http::Get(m_Address + "/" + std::to_string(i)));
    for (int i = 0; i < CROWD; ++i)
        EXPECT_EQ(WaitFor(requests[i]).Body, "/" + std::to_string(i));
}

TEST(HttpShutdownTest, TheProgramEndsWithRequestsUnderWay)
{
    httplib::Server silent; // listens but never answers
    const std::string address = "127.0.0.1:" + std::to_string(silent.bind_to_any_port("127.0.0.1"));
    const auto leave = [&] {
        static std::vector<HttpHandle> heldToTheEnd;
        for (const char* protocol : {"http://", "https://", "http://", "https://"})
            heldToTheEnd.push_back(Http::Get(protocol + address));
        Http::DeliverResults(50ms);
        std::exit(0);
    };
    EXPECT_EXIT(leave(), testing::ExitedWithCode(0), "");
}
