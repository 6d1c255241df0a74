#include "core/GameFixture.h"
#include "core/settings/Settings.h"
#include "engine/base/Format.h"
#include "engine/http/Http.h"
#include "server/web/WebServer.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebClient.h"
#include "web/client/WebRequestError.h"
#include "web/records/Clans.h"
#include "web/records/Session.h"

/// Has a web service of its own.
class WebServiceHolder
{
protected:
    const std::filesystem::path m_StateFolder =
        std::filesystem::temp_directory_path() / ("skarnfell-web-" + std::to_string(getpid()));
    WebServer m_Server{m_StateFolder};

    ~WebServiceHolder() { std::filesystem::remove_all(m_StateFolder); }
};

/// Lets the game's web client talk to the service that it is played with.
class WebServiceTest : private WebServiceHolder, public GameFixture
{
protected:
    WebServiceTest()
        : GameFixture(Format("DeploymentSettings: {{VersionStatusUrl: '{0}', ForumUrl: '{1}'}}",
                             m_Server.StatusAddress(), m_Server.Address()))
    {
        Frame::Add(FrameStep::Results, [] { Http::DeliverResults(std::chrono::milliseconds(1)); });
        RunFrames(1);
    }

    /// Makes a call of the client and gives what comes back; fails when that is an error.
    template <class Result, class Call, class... Values> Result Ask(Call call, const Values&... values)
    {
        bool isDone = false;
        Result result{};
        const auto take = [&](const Result& reply) {
            result = reply;
            isDone = true;
        };
        const auto fail = [&](const WebRequestError& error) {
            ADD_FAILURE() << error.ToString();
            isDone = true;
        };
        call(values..., take, fail);
        const auto deadline = std::chrono::steady_clock::now() + std::chrono::seconds(20);
        while (!isDone && std::chrono::steady_clock::now() < deadline)
            RunFrames(1, 0);
        EXPECT_TRUE(isDone);
        return result;
    }

    template <class Record, class Call, class... Values>
    std::shared_ptr<Record> AskFor(Call call, const Values&... values)
    {
        auto record = Ask<std::shared_ptr<Record>>(call, values...);
        return record ? record : std::make_shared<Record>();
    }

    /// Logs a new guest in.
    void LogIn()
    {
        const auto config = AskFor<Models::AppConfig>(&WebClient::GetAppConfig, Settings::Global()->Version,
                                                      GameDataManager::GetPlatformString());
        EXPECT_EQ(config->Validate(), "");
        WebClient::SetBaseUrl(config->ApiUrl.value_or(""));
        const auto session = AskFor<Models::PlayerSession>(&WebClient::GetPlayerSession, std::string(), std::string());
        EXPECT_EQ(session->Validate(), "");
        GameDataManager::PlayerId = session->PlayerId.value_or("");
        GameDataManager::SessionToken = session->SessionToken.value_or("");
        GameDataManager::SetPlayerWithConfig(
            AskFor<Models::PlayerWithConfig>(&WebClient::GetPlayer, GameDataManager::PlayerId, true));
    }
};

TEST_F(WebServiceTest, ANewPlayerOwnsWhatTheLoadoutHolds)
{
    LogIn();
    EXPECT_TRUE(GameDataManager::PlayerName().starts_with("Survivor "));
    EXPECT_TRUE(GameDataManager::IsLoadoutInInventory(*GameDataManager::Loadout()));
    for (const auto& [id, weapon] : GameDataManager::InventoryWeapons)
    {
        EXPECT_TRUE(GameDataManager::GetWeaponProperties(*weapon)) << id;
        EXPECT_NE(GameDataManager::GetWeaponType(id), WeaponType::None) << id;
    }
    EXPECT_FALSE(GameDataManager::Maps.empty());
    EXPECT_EQ(TakeLog(LogType::Warning), std::vector<std::string>());
    EXPECT_EQ(TakeLog(LogType::Error), std::vector<std::string>());
}

TEST_F(WebServiceTest, BothSidesAgreeOnEverySubject)
{
    LogIn();
    const auto own = GameDataManager::PlayerId;

    EXPECT_EQ(*AskFor<Models::Profile>(&WebClient::ChangeName, own, std::string("Zoë Frost"))->Name, "Zoë Frost");
    EXPECT_EQ(
        AskFor<Models::PlayerSearchResults>(&WebClient::GetPlayersByName, std::string("oë f"))->PlayerProfiles.size(),
        1u);
    Ask<std::string>(&WebClient::SetPlayerLoadout, own, *GameDataManager::Loadout());
    EXPECT_EQ(AskFor<Models::Leaderboards>(&WebClient::GetLeaderboards, own)->GlobalLeaderboard.size(), 1u);

    const auto crate = *GameDataManager::InventoryCrates.At(1)->Id;
    Ask<std::string>(&WebClient::StartOpenCrate, own, crate);
    AskFor<Models::CrateContents>(&WebClient::BuyCrate, own, crate);
    AskFor<Models::CrateContents>(&WebClient::OpenFreeCrate, own);
    EXPECT_TRUE(AskFor<Models::CardShop>(&WebClient::GetMarketCards, own)->WeaponCardSlot);
    EXPECT_GT(AskFor<Models::PurchaseResponseBase>(&WebClient::ExchangeCredits, own, 10)->Balance, 0);

    const auto clan = AskFor<Models::ApiClan>(&WebClient::CreateClan, own, std::string("Night Watch"),
                                              std::string("Ice \"&\" snow + 5 %"), 0, ClanInviteType::Open);
    EXPECT_EQ(*clan->Motto, "Ice \"&\" snow + 5 %");
    EXPECT_EQ(AskFor<Models::ClanSearchResult>(&WebClient::SearchClanWithName, std::string("night w"))->Clans.size(),
              1u);
    AskFor<Models::ApiClan>(&WebClient::LeaveClan, own, *clan->Id);
    EXPECT_EQ(TakeLog(LogType::Warning), std::vector<std::string>());
}
