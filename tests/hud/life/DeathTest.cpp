#include "engine/input/InputFeed.h"
#include "engine/render/Texture.h"
#include "engine/ui/Image.h"
#include "hud/HudFixture.h"
#include "hud/Overlaps.h"
#include "hud/map/MinimapBlipUIItem.h"

using enum PlayerDeathType;
using DeathTest = HudFixture;

TEST_F(DeathTest, OnlyWhoHasKilledThePlayerIsCalledHisKiller)
{
    const struct
    {
        PlayerDeathType Type;
        uint8_t Attacker;
        const char* Label;
    } deaths[] = {{Killed, 2, "hud.killed_by"}, {Falling, 0, "hud.following"}, {Exploded, ME, "hud.following"}};
    StartMatch(GameMode::Mayhem, {TeamID::None, TeamID::None});
    for (const auto& [type, attacker, label] : deaths)
    {
        m_Room->Kill(ME, attacker, type);
        Play(0.3);
        EXPECT_FALSE(IsShown("Killer/View/Panel")) << "who killed him before";
        See(label, 2);
        Spawn(ME);
    }
}

TEST_F(DeathTest, WhoIsTurnedHasNewFriendsAndClaws)
{
    const auto labels = [] {
        Texts names;
        for (const auto& label : Part("PlayerLabel/View")->Children())
            names.push_back(label->Name);
        return names;
    };
    const auto countBlips = [](const std::string& picture) {
        return std::ranges::count_if(ShownIn<MinimapBlipUIItem>("Minimap/View/Map/Area"), [&](const auto& blip) {
            return blip->Object().template Get<Image>()->Picture()->Name == picture;
        });
    };
    StartMatch(GameMode::Infected, {TeamID::Alpha, TeamID::Alpha, TeamID::Infected});
    EXPECT_EQ(labels(), Texts{"PlayerLabel(Player2)"});
    EXPECT_EQ(countBlips("UI/Blips/enemy"), 0);

    m_Room->Kill(ME, 3, Infected);
    Spawn(ME, TeamID::Infected);
    Play(4);
    EXPECT_EQ(labels(), Texts{"PlayerLabel(Player3)"});
    EXPECT_EQ(countBlips("UI/Blips/enemy"), 1) << "his prey";
    EXPECT_EQ(Part("ShootInput/View/Shoot/Face/Icon")->Get<Image>()->Picture()->Name, "UI/Modes/Infected");
    EXPECT_TRUE(ScreenReader::Shows("- / -")) << "claws need no rounds";
}

TEST_F(DeathTest, AGamepadLeadsBackToLife)
{
    InputFeed::SetGamepads({"Gamepad"});
    StartMatch(GameMode::TeamDeathmatch, {TeamID::Alpha, TeamID::Delta});
    m_Room->Kill(ME, 2);
    See("hud.respawn", 2);
    m_Room->Sent.clear();
    Hold(Key::JoystickButton0, 0.1);
    ASSERT_EQ(m_Room->Sent.size(), 1u);
    EXPECT_EQ(m_Room->Sent[0].Code, RoomMessage<&IGameRoom::SendPlayerRespawn>::CODE);
}

TEST_F(DeathTest, TheCountToARespawnLeavesTheCustomisersPanelFree)
{
    StartMatch(GameMode::Scavenge, {TeamID::Alpha, TeamID::Delta});
    SeeNo("View/Warmup");
    m_Room->Room->CustomProperties[CustomRoomProperties::RespawnTimeSec] = 3;
    HUDStateController::Instance()->SetOverrideState(HUDState::HUDCustomization);
    m_Room->Kill(ME, 2);
    See("CountdownTimer/View/Respawn", 1);
    EXPECT_EQ(FindOverlaps(*Part(".")), Texts());
}

TEST_F(DeathTest, NothingLiesOnANewcomersWayOutOfTheTrainingGround)
{
    GameDataManager::Player->SessionCount = 1;
    StartMatch(GameMode::Training, {TeamID::None, TeamID::None});
    m_Room->Kill(ME, 2);
    See("hud.tutorial.skip", 1);
    See("hud.respawn", 2);
    EXPECT_EQ(FindOverlaps(*Part(".")), Texts());
}
