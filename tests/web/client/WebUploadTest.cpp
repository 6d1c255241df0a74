#include "web/client/WebFixture.h"

/// Signs uploads and takes files and messages, and keeps the requests.
class WebUploadTest : public WebFixture
{
protected:
    WebUploadTest()
    {
        m_Answer = [this](const httplib::Request& request, httplib::Response& response) {
            const bool isSigning = request.path == "/api/sign_s3/sign_s3";
            response.status = isSigning ? m_SigningStatus : m_Status;
            response.set_content(isSigning ? m_SigningReply : m_Reply, "text/plain");
            m_Requests.push_back(request);
        };
    }

    /// Uploads a picture; the result is the error, or empty.
    std::string Upload(const Picture& picture, bool isScreenshot = false)
    {
        std::optional<std::string> result;
        WebClient::Instance()->UploadImage(
            "a&b.jpg", picture, isScreenshot, [&] { result = ""; },
            [&](const WebRequestError& error) { result = error.ToString(); });
        WaitFor([&] { return result.has_value(); });
        return result.value();
    }

    /// Posts a message; the result is what the client says of it.
    std::string Post(const std::string& webHook, const SlackMessage& message = {})
    {
        std::optional<std::string> result;
        WebClient::Instance()->PostToSlack(webHook, message, [&](const std::string& text) { result = text; });
        WaitFor([&] { return result.has_value(); });
        return result.value();
    }

    const Picture m_Picture{2, 1, {255, 255, 255, 255, 255, 255, 255, 255}};
    int m_SigningStatus = 200;
    std::string m_SigningReply = R"({"signed_request":")" + m_Address + R"(/store/a?signature=S1GN","url":"there"})";
    int m_Status = 200;
    std::string m_Reply;
    std::vector<httplib::Request> m_Requests;
};

TEST_F(WebUploadTest, AFileIsPutWhereItsSignatureSays)
{
    EXPECT_EQ(Upload(m_Picture), "");
    EXPECT_EQ(Upload(m_Picture, true), "");
    bool isDone = false;
    WebClient::Instance()->UploadText("p.txt", "Zoë\n", [&] { isDone = true; });
    EXPECT_TRUE(WaitFor([&] { return isDone; }));

    ASSERT_EQ(m_Requests.size(), 6u);
    EXPECT_EQ(m_Requests[0].target, "/api/sign_s3/sign_s3?file_name=a%26b.jpg&type=profile");
    EXPECT_EQ(m_Requests[2].target, "/api/sign_s3/sign_s3?file_name=a%26b.jpg&type=screenshot");
    EXPECT_EQ(m_Requests[4].target, "/api/sign_s3/sign_s3?file_name=p.txt&type=log");
    for (const int i : {1, 3, 5})
    {
        EXPECT_EQ(m_Requests[i].method + m_Requests[i].target, "PUT/store/a?signature=S1GN");
        EXPECT_EQ(m_Requests[i].get_header_value("Content-Type"), i == 5 ? "text/plain" : "image/jpeg");
        EXPECT_EQ(m_Requests[i].get_header_value("x-amz-acl"), "public-read");
    }
    EXPECT_EQ(Picture::Decode(m_Requests[1].body).value().Pixels, m_Picture.Pixels);
    EXPECT_EQ(m_Requests[5].body, "Zoë\n");
}

TEST_F(WebUploadTest, AFileThatIsNotStoredIsAnError)
{
    m_Status = 403;
    EXPECT_EQ(Upload(m_Picture), "\n" + m_Address + "/store/a [Status:Forbidden]");

    const auto notSigned = "Error signing the image\n" + m_Address + "/api/sign_s3/sign_s3 [Status:NotFound]";
    m_Requests.clear();
    EXPECT_EQ(Upload({}), notSigned);
    for (const auto* reply : {"", "{}", R"({"signed_request":""})", "<html>"})
    {
        m_SigningReply = reply;
        EXPECT_EQ(Upload(m_Picture), notSigned) << reply;
    }
    m_SigningStatus = 500;
    EXPECT_EQ(Upload(m_Picture), notSigned);
    EXPECT_EQ(m_Requests.size(), 6u); // nothing but questions for a signature
}

TEST_F(WebUploadTest, AMessageReachesItsWebHookWhole)
{
    EXPECT_EQ(Post("T/B/h00k", {"\"Zoë\"\\\n", "#log", "Bot", ":bug:"}), "Success!");
    EXPECT_EQ(m_Requests.at(0).path, "/services/T/B/h00k");
    EXPECT_EQ(m_Requests[0].get_param_value("payload"),
              R"({"text":"\"Zoë\"\\\n","channel":"#log","username":"Bot","icon_emoji":":bug:"})");
}

TEST_F(WebUploadTest, AMessageThatIsNotPostedTellsWhy)
{
    m_Status = 404;
    m_Reply = "no_team";
    EXPECT_EQ(Post("T/B/h00k"), "no_team");
    m_Requests.clear();
    EXPECT_EQ(Post(""), "No web hook is set");
    EXPECT_TRUE(m_Requests.empty());
    m_Server.stop();
    EXPECT_NE(Post("T/B/h00k"), "");
}

TEST_F(WebUploadTest, TheLogHoldsNoSecrets)
{
    std::atomic<int> status = 200;
    m_Answer = [&](const httplib::Request& request, httplib::Response& response) {
        response.status = status;
        response.set_content(request.path.ends_with("/sign_s3")    ? m_SigningReply
                             : request.path.ends_with("/sessions") ? R"({"pass_key":["K3Y"],"session_token":"T0KEN"})"
                                                                   : "Cannot serve " + request.path,
                             "application/json");
    };
    GameDataManager::SessionToken = "T0KEN";
    for (; status <= 500; status = status + 300)
    {
        int ends = 0;
        const auto end = [&](const auto&...) { ++ends; };
        const auto web = WebClient::Instance();
        web->GetPlayerSession("p", "H4SH", end, end);
        web->GetPlayer("p", true, end, end);
        web->UploadText("p.txt", "text", end, end);
        web->PostToSlack("h00k", {}, end);
        EXPECT_TRUE(WaitFor([&] { return ends == 4; }));
    }
    EXPECT_GE(m_Log.size(), 8u);
    for (const auto& line : m_Log)
        for (const auto* secret : {"T0KEN", "K3Y", "H4SH", "S1GN", "h00k", "?"})
            EXPECT_EQ(line.Text.find(secret), line.Text.npos) << line.Text;
}
