#include "web/client/WebFixture.h"
#include "web/records/Profile.h"

using namespace std::chrono_literals;

/// Keeps what a request came to.
class WebClientTest : public WebFixture
{
protected:
    /// Asks for the player's profile, and runs frames until that has ended.
    void FetchProfile()
    {
        m_Profile.reset();
        m_Error.reset();
        WebClient::Instance()->GetLocalPlayerProfile([this](auto profile) { m_Profile = profile; },
                                                     [this](const auto& error) { m_Error = error; });
        EXPECT_FALSE(m_Profile || m_Error);
        EXPECT_TRUE(WaitFor([this] { return m_Profile || m_Error; }));
    }

    std::shared_ptr<Models::Profile> m_Profile;
    std::optional<WebRequestError> m_Error;
};

TEST_F(WebClientTest, AReplyIsReadAsWhatTheRequestAsksFor)
{
    m_Answer = [](const auto& request, auto& response) {
        response.status = 399;
        response.set_content(request.path == "/api/accounts/new"     ? "true"
                             : request.path.ends_with("/start_open") ? "\"done\""
                                                                     : R"({"name":"Zoë","mood":"good"})",
                             "application/json");
    };
    FetchProfile();
    ASSERT_TRUE(m_Profile);
    EXPECT_EQ(m_Profile->Name, "Zoë");
    EXPECT_EQ(TakeLog(LogType::Warning).size(), 1u);

    bool isCreated = false;
    std::string text;
    const auto web = WebClient::Instance();
    web->CreateRegisteredPlayer("a@b", [&](bool reply) { isCreated = reply; });
    web->StartOpenCrate("p", "c", [&](const std::string& reply) { text = reply; });
    EXPECT_TRUE(WaitFor([&] { return isCreated && text == "done"; }));
}

TEST_F(WebClientTest, EachFailureIsToldByItsError)
{
    const std::string noProfile = "Failed to deserialize to Velunor.Api.Models.Profile type object.";
    struct
    {
        int Status;
        std::string Body;
        std::string Message;
    } const cases[] = {{400, "{}", ""},
                       {503, "{}", ""},
                       {200, "", "WebRequest reponse was null."},
                       {200, "<html>", noProfile},
                       {200, "[]", noProfile},
                       {200, "null", noProfile},
                       {200, "{} {}", noProfile}};
    for (const auto& [status, body, message] : cases)
    {
        m_Answer = [&, status = status, body = body](const auto&, auto& response) {
            response.status = status;
            response.set_content(body, "application/json");
        };
        FetchProfile();
        EXPECT_EQ(m_Error.value().Message, message) << body;
        EXPECT_EQ(m_Error->HttpStatusCode, HttpStatusCode{status}) << body;
    }

    m_Answer = [](const auto&, auto& response) {
        response.set_content_provider(100, "application/json", [](std::size_t, std::size_t, auto& sink) {
            sink.write("{}", 2);
            return false;
        });
    };
    FetchProfile();
    EXPECT_NE(m_Error.value().Message, "");
    EXPECT_EQ(m_Error->HttpStatusCode, HttpStatusCode::OK);

    WebClient::SetBaseUrl("http://127.0.0.1:1");
    FetchProfile();
    EXPECT_NE(m_Error.value().Message, "");
    EXPECT_EQ(m_Error->HttpStatusCode, HttpStatusCode{});
}

TEST_F(WebClientTest, ARequestEndsWhenItTakesLongerThanItMay)
{
    m_Answer = [this](const auto&, auto& response) { AnswerForever(response, 1ms); };
    RunFrames(1, 0.25);
    std::vector<WebRequestError> errors;
    WebClient::Instance()->GetLocalPlayerProfile({}, [&](const auto& error) { errors.push_back(error); });
    RunFrames(4, 0.25); // after the third, the request has taken exactly the second that it may
    EXPECT_TRUE(errors.empty());
    RunFrames(5, 0.25);
    ASSERT_EQ(errors.size(), 1u);
    EXPECT_EQ(errors[0].HttpStatusCode, HttpStatusCode{});
    EXPECT_NE(errors[0].Message, "");
}

TEST_F(WebClientTest, ARequestBelongsToTheSessionOfItsCall)
{
    std::string target;
    m_Answer = [&](const auto& request, auto& response) {
        target = request.target;
        response.set_content("{}", "application/json");
    };
    WebClient::Instance()->GetLocalPlayerProfile([this](auto profile) { m_Profile = profile; });
    GameDataManager::PlayerId = "other";
    GameDataManager::SessionToken = "new";
    EXPECT_TRUE(WaitFor([this] { return m_Profile != nullptr; }));
    EXPECT_EQ(target, "/api/players/me/profile/?session_token=T");
}
