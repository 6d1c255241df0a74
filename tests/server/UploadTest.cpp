#include "engine/base/Format.h"
#include "server/WebServerFixture.h"

class UploadTest : public WebServerFixture
{
protected:
    /// Asks for an address to which a file can be sent.
    Models::S3SignResponse Sign(const std::string& query) const
    {
        return ReadWebJson<Models::S3SignResponse>(Send("/sign_s3/sign_s3?" + query).body, RECORD_KEYS).value();
    }

    /// Sends a file to an address of the server.
    int Put(const std::string& url, const std::string& file) const
    {
        const httplib::Headers headers{{"x-amz-acl", "public-read"}};
        const auto result = httplib::Client(m_Server->Address()).Put(PathOf(url), headers, file, "image/jpeg");
        return result ? result->status : 0;
    }

    std::string PathOf(const std::string& url) const { return url.substr(m_Server->Address().size()); }
};

TEST_F(UploadTest, AFileIsFoundWhereItsAddressSays)
{
    const std::string picture("\xff\xd8\0picture", 10);
    const auto address = Sign("type=profile&file_name=" + *m_Session.PlayerId + ".jpg");
    EXPECT_EQ(Put(*address.SignedRequest, picture), 200);

    const auto pattern = ReadWebJson<Models::AppConfig>(Send("/status/1/android").body, RECORD_KEYS)->ProfileImageUrl;
    EXPECT_EQ(address.Url, Format(*pattern, *m_Session.PlayerId));
    const auto sent = Send(PathOf(*address.Url));
    EXPECT_EQ(sent.body, picture);
    EXPECT_EQ(sent.get_header_value("Content-Type"), "image/jpeg");
    const auto head = httplib::Client(m_Server->Address()).Head(PathOf(*address.Url));
    EXPECT_EQ(DateTime::Parse(head->get_header_value("Last-Modified"))->ToText().substr(0, 16),
              DateTime::UtcNow().ToText().substr(0, 16));
    EXPECT_EQ(Send("/files/profiles/somebody.jpg").status, 404);
}

TEST_F(UploadTest, OnlyASignedAddressTakesAFileAndNoneLeavesTheServersOwn)
{
    const auto address = Sign("type=log&file_name=..%2F..%2Fetc%2Fpasswd");
    EXPECT_EQ(Put(*address.SignedRequest, "mine"), 200);
    EXPECT_EQ(Send(PathOf(*address.Url)).body, "mine");

    EXPECT_EQ(Put(*address.Url, "unsigned"), 403);
    auto other = *address.SignedRequest;
    other.replace(other.find("passwd"), 6, "shadow");
    EXPECT_EQ(Put(other, "for another file"), 403);
    EXPECT_NE(Put(*address.SignedRequest, std::string(9 << 20, 'x')), 200);
    EXPECT_EQ(Send(PathOf(*address.Url)).body, "mine");
    EXPECT_EQ(Send("/sign_s3/sign_s3?type=program&file_name=x").status, 400);
}

TEST_F(UploadTest, ReportsAreTakenWhateverTheirLength)
{
    const auto text = std::string(50'000, 'x') + R"(\n\"quoted\")";
    const auto post = [&](const std::string& payload) { return Send("/services/T/B/K", {{"payload", payload}}); };
    const auto json = R"({"text":")" + text + R"(","channel":"#c","username":"u","icon_emoji":":e:"})";
    EXPECT_EQ(post(json).body, "ok");
    EXPECT_EQ(post("{}").status, 400);
}
