#include "server/Services.h"

#include "core/settings/DeploymentSettings.h"
#include "engine/realtime/Ping.h"
#include "engine/realtime/RealtimeClient.h"
#include "engine/scene/SceneFixture.h"
#include "net/protocol/CustomProperties.h"
#include "net/protocol/MatchEnumerations.h"

#include <httplib.h>
#include <thread>

class ServicesTest : public SceneFixture
{
};

TEST_F(ServicesTest, NobodyIsLedIntoARoomThatPlaysSomethingElse)
{
    Services services(m_Folder / "services");
    const Realtime::Properties said{{CustomRoomProperties::GameMode, GameMode::Mayhem}};
    const auto isAllowed = RoomSettingsFor(services.Web()).Allows;
    EXPECT_TRUE(isAllowed({.CustomRoomProperties = said, .Plugins = {"Mayhem"}}));
    EXPECT_FALSE(isAllowed({.CustomRoomProperties = said, .Plugins = {"Training"}}));
    EXPECT_FALSE(isAllowed({.CustomRoomProperties = said}));
}

TEST_F(ServicesTest, TheGameFindsThemByTheirSettings)
{
    const Services services(m_Folder / "services");
    Write("settings.yaml", services.GameSettings());
    Resources::AddFolder("assets");
    Resources::OverrideSettings(m_Folder / "settings.yaml");
    const auto settings = Resources::Load<DeploymentSettings>("DeploymentSettings");
    ASSERT_TRUE(settings);

    EXPECT_EQ(httplib::Client(settings->WebHookUrl).Get("/status/1.0.0/android")->status, 200);
    EXPECT_EQ(settings->VersionStatusUrl, settings->WebHookUrl + "/status");

    Realtime::RealtimeClient client;
    client.NameServerAddress = settings->NameServerAddress;
    client.ConnectToNameServer();
    std::optional<Realtime::Ping> ping;
    for (int wait = 0; wait < 10'000 && !(ping && ping->IsDone()); ++wait)
    {
        client.Service();
        client.OpGetRegions();
        if (!ping && !client.AvailableRegions().empty())
        {
            const auto& server = client.AvailableRegions().front().Server;
            ping.emplace(server.substr(0, server.find(':')), settings->PingPort);
        }
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    EXPECT_TRUE(ping && ping->IsDone());
}
