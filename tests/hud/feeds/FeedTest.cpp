#include "core/pools/ObjectPoolManager.h"
#include "core/text/LocalisationManager.h"
#include "engine/render/TextMarkup.h"
#include "hud/HudFixture.h"
#include "hud/feeds/EarningReporterUIViewController.h"
#include "hud/feeds/ReporterUIItem.h"

using FeedTest = HudFixture;

TEST_F(FeedTest, TheFeedPassesOverTheInfectedAndWorksOffAFlood)
{
    StartMatch(GameMode::Mayhem, {TeamID::None, TeamID::None, TeamID::Infected});
    const auto rows = [] { return ShownIn<ReporterUIItem>("LiveActionReporter"); };
    m_Room->Kill(3, ME);
    Play(0.3);
    EXPECT_TRUE(rows().empty());

    for (int line = 0; line < 8; ++line)
        UIEventManager::OnPlayerDominated({ME, 2});
    UIEventManager::OnPlayerRevenged({2, ME});
    Play(0.8);
    EXPECT_EQ(rows().size(), 4u);
    See("Player2 got revenge on Player1", 5);
    Until(
        "an empty feed", [&] { return rows().empty(); }, 6);

    Avatar(2).CharacterState->PlayerName = "<color=#FF0000>";
    UIEventManager::OnPlayerRevenged({2, ME});
    Play(0.1);
    for (const auto& letter : ReadLetters(rows().at(0)->Object().GetBelow<Label>()->Text(), true))
        ASSERT_FALSE(letter.Own) << "a name colours the line";
}

TEST_F(FeedTest, TheInfectedHaveNamesInThePlayersLanguage)
{
    StartMatch(GameMode::Scavenge, {TeamID::Alpha, TeamID::Infected});
    LocalisationManager::Instance()->Load("locale_es");
    m_Room->Tell(RoomMessage<&Events::OnPlayerRespawned>(
        {.PhotonNumber = 2, .Name = "Thrall", .Team = TeamID::Infected, .Loadout = m_Room->Loadout}));
    EXPECT_EQ(Avatar(2).CharacterState->PlayerName, "Siervo");
}

TEST_F(FeedTest, EarningsAreThePlayersOwnAndComeThreeAtATime)
{
    StartMatch(GameMode::Mayhem, {TeamID::None, TeamID::None});
    const auto rows = [] { return ShownIn<ReporterUIItem>("EarningReporter").size(); };
    Collect(2, 7000, "medkit");
    Play(0.2);
    EXPECT_EQ(rows(), 0u);

    for (int32_t id = 7001; id <= 7003; ++id)
        Collect(ME, id, "medkit");
    EarningReporterUIViewController::Instance()->OnTestButtonPressed();
    Play(0.8);
    EXPECT_EQ(rows(), 3u);
    EXPECT_TRUE(ScreenReader::Shows("+40") && !ScreenReader::Shows("thorium"));
    See("thorium", 2);

    for (int32_t id = 7010; id <= 7020; ++id)
        Collect(ME, id, "medkit");
    Until(
        "the last of many", [&] { return rows() == 0; }, 15);
}

TEST_F(FeedTest, ALongMatchHoldsAsManyObjectsAsItsBeginning)
{
    StartMatch(GameMode::TeamDeathmatch, {TeamID::Alpha, TeamID::Alpha, TeamID::Delta});
    m_FrameSeconds = 0.2;
    std::vector<std::size_t> counts;
    for (int32_t bout = 0; bout < 8; ++bout)
    {
        SpawnAt(3, {0, -2}, TeamID::Delta); // for the radar
        m_Room->Kill(2, 3);
        m_Room->Kill(3, ME);
        UIEventManager::OnPlayerScore({{ME, 3, PlayerScoreType::HeadshotKill, 150}});
        UIEventManager::OnPowerupReceived({ME, PowerupType::Speed, 2});
        Collect(ME, 7000 + bout, "ammo");
        Play(1);
        Hold("ScoreboardButton/View/Button", 0.2);
        m_Room->Kill(ME, 3);
        Spawn(2, TeamID::Alpha);
        Spawn(ME, TeamID::Alpha);
        Play(6);
        const auto pooled = ObjectPoolManager::Instance()->Object().GetAllBelow<Rect>(Which::All).size();
        counts.push_back(Part(".")->GetAllBelow<Rect>(Which::All).size() + pooled);
    }
    EXPECT_EQ(counts.back(), counts[1]) << testing::PrintToString(counts);
}
