#include "engine/base/Utf.h"
#include "engine/http/HttpFixture.h"

#include <set>

using namespace std::chrono_literals;

using HttpTest = HttpFixture;

TEST_F(HttpTest, TheServerReceivesWhatWasSent)
{
    m_Server.set_keep_alive_max_count(CROWD);
    m_Server.set_keep_alive_timeout(1);
    httplib::Request received;
    m_Answer = [&](const auto& request, auto&) { received = request; };
    std::set<int> connections;
    const auto check = [&](const HttpHandle& request, const std::string& method, const std::string& type,
                           const std::string& body) {
        EXPECT_EQ(WaitFor(request).Error, "") << method;
        connections.insert(received.remote_port);
        EXPECT_EQ(received.method, method);
        EXPECT_EQ(received.target, "/players/7?token=a%20b");
        EXPECT_EQ(received.get_header_value("Content-Type"), type);
        EXPECT_TRUE(received.body == body) << method << " with " << received.body.size() << " bytes";
    };

    const std::string url = m_Address + "/players/7?token=a%20b";
    const HttpFields form{{"name", "J\xC3\xBCrgen & Co=1+1"}, {"level", "3"}, {"a", ""}, {"name", "again"}};
    const HttpFields headers{{"Content-Type", "image/jpeg"}, {"x-amz-acl", "public-read"}};
    std::string bytes(300'000, '\0');
    for (std::size_t i = 0; i < bytes.size(); ++i)
        bytes[i] = static_cast<char>(i * 7);

    check(Http::Get(url), "GET", "", "");
    check(Http::Head(url), "HEAD", "", "");
    check(Http::Post(url, form), "POST", "application/x-www-form-urlencoded",
          "name=J%C3%BCrgen%20%26%20Co%3D1%2B1&level=3&a=&name=again");
    check(Http::Put(url, "", headers), "PUT", "image/jpeg", "");
    check(Http::Put(url, bytes, headers), "PUT", "image/jpeg", bytes);
    EXPECT_EQ(received.get_header_value("x-amz-acl"), "public-read");

    m_Answer = [&](const auto& request, auto& response) {
        received = request;
        if (request.path == "/moved")
            response.set_redirect("/players/7?token=a%20b", 307);
    };
    check(Http::Put(m_Address + "/moved", bytes, headers), "PUT", "image/jpeg", bytes);
    EXPECT_EQ(connections.size(), 2u) << "a form has a new one, and all else shares what is there";
}

/// Ends the connection that a request came by.
static void HangUp(const httplib::Request& request)
{
    for (int each = 0; each < FD_SETSIZE; ++each)
    {
        sockaddr_in client{};
        socklen_t size = sizeof(client);
        if (getpeername(each, reinterpret_cast<sockaddr*>(&client), &size) == 0 &&
            ntohs(client.sin_port) == request.remote_port)
            shutdown(each, SHUT_RDWR);
    }
}

TEST_F(HttpTest, AFormIsSentOnceThoughItsConnectionBreaks)
{
    m_Server.set_keep_alive_max_count(CROWD);
    m_Server.set_keep_alive_timeout(1);
    std::atomic<int> arrivals = 0;
    m_Answer = [&](const auto& request, auto& response) {
        if (request.path == "/moved")
            return response.set_redirect("/", 307);
        if (request.method != "POST")
            return;
        ++arrivals;
        HangUp(request);
    };
    for (const auto* path : {"", "/moved"})
    {
        EXPECT_EQ(WaitFor(Http::Get(m_Address)).Status, 200); // leaves a connection to be used again
        EXPECT_NE(WaitFor(Http::Post(m_Address + path, {{"quantity", "1"}})).Error, "");
        EXPECT_EQ(arrivals.exchange(0), 1) << path;
    }
}

TEST_F(HttpTest, ABodyFollowsNoRedirectToAnotherServer)
{
    std::atomic<int> arrivals = 0;
    m_Answer = [&](const auto& request, auto& response) {
        if (request.path == "/moved")
            response.set_redirect(ReplaceAll(m_Address, "127.0.0.1", "localhost") + "/elsewhere", 307);
        else
            ++arrivals;
    };
    const auto post = Http::Post(m_Address + "/moved", {{"auth_hash", "secret"}});
    EXPECT_EQ(WaitFor(post).Error, "The request was sent on to another server");
    EXPECT_EQ(arrivals, 0);
    EXPECT_EQ(WaitFor(Http::Get(m_Address + "/moved")).Status, 200);
}

TEST_F(HttpTest, TheReplyIsWhatTheServerAnswered)
{
    const std::string bytes("\0\xFF\r\n\0", 5);
    m_Answer = [&](const auto&, auto& response) {
        response.status = 404;
        response.set_header("Last-Modified", "Tue, 15 Nov 2022 12:45:26 GMT");
        response.set_content(bytes, "application/octet-stream");
    };
    const auto missing = Http::Get(m_Address);
    EXPECT_EQ(WaitFor(missing).Error, "");
    EXPECT_EQ(missing->Reply().Status, 404);
    EXPECT_EQ(missing->Reply().Body, bytes);
    EXPECT_EQ(missing->Reply().BytesReceived, 5);
    EXPECT_EQ(missing->Reply().Header("last-MODIFIED"), "Tue, 15 Nov 2022 12:45:26 GMT");
    EXPECT_EQ(missing->Reply().Header("Last"), std::nullopt);

    const auto head = Http::Head(m_Address);
    EXPECT_EQ(WaitFor(head).Header("Last-Modified"), "Tue, 15 Nov 2022 12:45:26 GMT");
    EXPECT_EQ(head->Reply().Body, "");

    const std::string text(100'000, 'x');
    m_Answer = [&](const auto&, auto& response) { response.set_content(text, "text/plain"); };
    const auto packed = Http::Get(m_Address);
    EXPECT_TRUE(WaitFor(packed).Body == text);
    EXPECT_LT(packed->Reply().BytesReceived, 10'000);
}

TEST_F(HttpTest, PicturesComeDecoded)
{
    const Picture picture{2, 1, {1, 2, 3, 255, 4, 5, 6, 255}};
    m_Answer = [&](const auto& request, auto& response) {
        response.set_content(request.path == "/good" ? picture.ToPng() : "no picture", "image/png");
    };
    const auto good = Http::GetPicture(m_Address + "/good");
    const auto bad = Http::GetPicture(m_Address + "/bad");
    EXPECT_EQ(WaitFor(good).Image.value().Pixels, picture.Pixels);
    EXPECT_EQ(WaitFor(bad).Image, std::nullopt);
    EXPECT_EQ(bad->Reply().Error, "");
}

TEST_F(HttpTest, FailedTransfersHaveAnErrorAndTheStatusThatCame)
{
    m_Answer = [&](const auto& request, auto& response) {
        if (request.path == "/short")
            response.set_content_provider(100, "text/plain", [](std::size_t, std::size_t, httplib::DataSink& sink) {
                sink.write("half", 4);
                return false;
            });
        else if (request.path == "/endless")
            AnswerForever(response, 0ms);
        else if (request.path == "/circle")
            response.set_redirect("/circle");
        else
            response.set_redirect("file:///etc/hostname");
    };
    const std::pair<std::string, int> cases[] = {
        {m_Address + "/short", 200},        // less than was announced
        {m_Address + "/endless", 200},      // more than fits into memory
        {m_Address + "/circle", 302},       // moved to itself
        {m_Address + "/file", 302},         // moved to a file of this machine
        {"file:///etc/hostname", 0},        // such a file at once
        {"http://127.0.0.1:1", 0},          // nobody listens
        {"https" + m_Address.substr(4), 0}, // no certificate
        {"", 0},                            // no address
    };
    for (const auto& [url, status] : cases)
    {
        const auto request = Http::Get(url);
        EXPECT_NE(WaitFor(request).Error, "") << url;
        EXPECT_EQ(request->Reply().Status, status) << url;
        EXPECT_LE(request->Reply().Body.size(), 32u << 20) << url;
    }
}
