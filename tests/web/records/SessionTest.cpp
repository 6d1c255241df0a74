/*
 * Checks what a configuration and a session need before they can be used, and how their status
 * words and ban numbers are read. Validate names the first missing value, or gives an empty text
 * when nothing is missing.
 */
#include "web/records/Session.h"

#include <gtest/gtest.h>

using namespace Velunor::Api::Models;

TEST(SessionTest, AConfigurationIsUsableOnceItsNeededValuesAreThere)
{
    AppConfig config;
    // An empty text counts as missing, just as null does.
    config.Status = "";
    EXPECT_EQ(config.Validate(), "Status is null.");
    config.Status = "deprecated";
    EXPECT_EQ(config.Validate(), "API URL is null.");
    config.ApiUrl = "http://localhost";
    EXPECT_EQ(config.Validate(), "Game Cloud App ID is null.");
    config.GameCloudAppId = "game";
    EXPECT_EQ(config.Validate(), "Chat Cloud App ID is null.");
    config.ChatCloudAppId = "chat";
    EXPECT_EQ(config.Validate(), "");
}

TEST(SessionTest, OnlyTheExactWordsAreAStatus)
{
    EXPECT_EQ(AppConfig{"ok"}.GetStatus(), ApiStatusType::Ok);
    EXPECT_EQ(AppConfig{"maintenance"}.GetStatus(), ApiStatusType::Maintenance);
    EXPECT_EQ(AppConfig{"deprecated"}.GetStatus(), ApiStatusType::Deprecated);
    EXPECT_EQ(AppConfig{"Maintenance"}.GetStatus(), ApiStatusType::InvalidData);
    EXPECT_EQ(AppConfig().GetStatus(), ApiStatusType::InvalidData);
}

TEST(SessionTest, ASessionNeedsIdTokenAndKey)
{
    EXPECT_EQ((PlayerSession{"", "t", "k"}.Validate()), "PlayerId is null.");
    EXPECT_EQ((PlayerSession{"p", std::nullopt, "k"}.Validate()), "SessionToken is null.");
    EXPECT_EQ((PlayerSession{"p", "t"}.Validate()), "PassKey is null.");
    // A ban doesn't make a session invalid: with 2 it passes here and is told as banned below.
    EXPECT_EQ((PlayerSession{"p", "t", "k", 2}.Validate()), "");
    EXPECT_EQ((PlayerSession{"p", "t", "k", 2}.GetBanStatus()), BanStatusType::Banned);
}
