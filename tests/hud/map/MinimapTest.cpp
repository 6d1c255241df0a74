#include "avatar/input/InputManager.h"
#include "hud/HudFixture.h"
#include "hud/map/MinimapUIViewController.h"
#include "hud/objectives/ObjectiveUIItem.h"
#include "net/protocol/CustomProperties.h"

class MinimapTest : public HudFixture
{
protected:
    static auto Blips() { return ShownIn<MinimapBlipUIItem>("Minimap/View/Map/Area"); }
    static std::size_t Threats() { return ShownIn<ObjectiveUIItem>("Radar").size(); }
};

TEST_F(MinimapTest, WhatIsAheadIsUpAndBlipsGoBackToTheirPool)
{
    StartMatch(GameMode::TeamDeathmatch, {TeamID::Alpha, TeamID::Alpha, TeamID::Delta});
    ASSERT_EQ(Blips().size(), 2u) << "the player and his friend";
    InputManager::Instance()->ResetRotation(70, 0);
    Play(1);
    SpawnAt(2, {0, 5}, TeamID::Alpha);
    const glm::vec2 place = Blips().back()->Object().LocalPosition;
    EXPECT_NEAR(place.x, 0, 0.5f);
    EXPECT_NEAR(place.y, 5 * MinimapUIViewController::Instance()->ZoomFactor(), 0.5f);

    m_Room->Kill(3, ME);
    EXPECT_EQ(Blips().size(), 3u);
    m_Room->Leave(2);
    Play(5);
    EXPECT_EQ(Blips().size(), 1u);
}

TEST_F(MinimapTest, TheHardestMissionsHaveNone)
{
    StartMatch(GameMode::Scavenge, {TeamID::Alpha}, RoomType::SinglePlayer);
    for (const auto difficulty : {Difficulty::Hard, Difficulty::Nightmare})
    {
        m_Room->Room->CustomProperties = {{CustomRoomProperties::GameMode, GameMode::Scavenge},
                                          {CustomRoomProperties::Difficulty, difficulty}};
        HUDStateController::Instance()->ResumeState();
        EXPECT_EQ(MinimapUIViewController::Instance()->IsShown(), difficulty == Difficulty::Hard);
    }
}

TEST_F(MinimapTest, TheRadarWarnsTheLivingOfEnemiesCloseBehind)
{
    StartMatch(GameMode::TeamDeathmatch, {TeamID::Alpha, TeamID::Alpha, TeamID::Delta});
    SpawnAt(2, {1, -2}, TeamID::Alpha);
    EXPECT_EQ(Threats(), 0u) << "a friend behind and an enemy ahead";
    SpawnAt(3, {0, -9}, TeamID::Delta);
    EXPECT_EQ(Threats(), 0u);
    SpawnAt(3, {0, -2}, TeamID::Delta);
    EXPECT_EQ(Threats(), 1u);

    m_Room->Kill(ME, 3);
    Play(0.1);
    EXPECT_TRUE(Part("Radar/View")->Children().empty());
    Spawn(ME, TeamID::Alpha);
    Play(0.3);
    EXPECT_EQ(Threats(), 1u);
}
