#include "web/client/WebRequestError.h"

#include <gtest/gtest.h>

TEST(WebRequestErrorTest, TheShortTextLeavesTheParametersOut)
{
    struct
    {
        std::string Url;
        std::string Base;
        std::string Parameters;
    } const cases[] = {
        {"http://a/b?c=d?e", "http://a/b", "?c=d?e"}, {"http://a/b", "http://a/b", ""}, {"?c", "?c", ""}};
    for (const auto& [url, base, parameters] : cases)
    {
        const WebRequestError error{url, "Gone", HttpStatusCode::NotFound};
        EXPECT_EQ(error.ToString(), "Gone\n" + base + " [Status:NotFound]");
        EXPECT_EQ(error.ToStringDetailed(), "Gone\n" + url + " [Status:NotFound]");
        EXPECT_EQ(error.GetUrlParameters(), parameters);
    }
    EXPECT_EQ((WebRequestError{"u", "m"}.ToString()), "m\nu [Status:0]");
}
