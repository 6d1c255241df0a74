#include "engine/input/InputFeed.h"
#include "hud/HudFixture.h"
#include "hud/Overlaps.h"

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

TEST_F(DeathTest, NothingLiesOnANewcomersWayOutOfTheTrainingGround)
{
    GameDataManager::Player->SessionCount = 1;
    StartMatch(GameMode::Training, {TeamID::None, TeamID::None});
    m_Room->Kill(ME, 2);
    See("hud.tutorial.skip", 1);
    See("hud.respawn", 2);
    EXPECT_EQ(FindOverlaps(*Part(".")), Texts());
}
