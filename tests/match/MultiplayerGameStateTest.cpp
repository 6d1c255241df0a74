#include "avatar/input/InputManager.h"
#include "avatar/players/RemoteAvatar.h"
#include "match/ScriptedMatch.h"

using MultiplayerGameStateTest = ScriptedMatch;

TEST_F(MultiplayerGameStateTest, TheHitsOfAFrameGoOutTogetherAtItsEnd)
{
    StartMatch(GameMode::Mayhem, {TeamID::None});
    m_Room->Sent.clear();
    Match().AddPropHit(7);
    Match().AddKitHit(5);
    Match().AddKitHit(5);
    for (const auto part : {BodyPart::Head, BodyPart::Body, BodyPart::Head, BodyPart::Head})
        Match().AddPlayerHitEvent(4, part);
    Play(0.2);

    const Realtime::EventData expected[] = {
        RoomMessage<&IGameRoom::SendHitPlayer>({{4, BodyPart::Head, 3}, {4, BodyPart::Body, 1}}),
        RoomMessage<&IGameRoom::SendKitHits>({5, 5}), RoomMessage<&IGameRoom::SendPropHits>({7})};
    const auto contentOf = [](const Realtime::EventData& message) {
        return std::pair(message.Code, message.Parameters.Get<Realtime::Bytes>(PAYLOAD_KEY));
    };
    EXPECT_TRUE(std::ranges::equal(m_Room->Sent, expected, {}, contentOf, contentOf));
}

TEST_F(MultiplayerGameStateTest, PlayersLeaveNothingBehind)
{
    StartMatch(GameMode::TeamDeathmatch, {TeamID::Alpha, TeamID::Delta, TeamID::Delta, TeamID::None});
    EXPECT_EQ(Match().GetTeamCount(TeamID::None), 0);
    m_Room->Leave(2);
    EXPECT_TRUE(WasRaised("OnPlayerDied") && WasRaised("OnPlayerLeft"));
    EXPECT_EQ(Match().GetTeamCount(TeamID::Delta), 1);
    EXPECT_EQ(Match().DisposeAvatar(2), "Unknown");

    m_Room->Join(3, TeamID::Alpha); // a number that is taken
    EXPECT_EQ(Match().GetTeamCount(TeamID::Alpha), 2);
    EXPECT_EQ(Scenes::FindAll<RemoteAvatar>().size(), 2u);
    Play(0.2);

    GameManager::Instance()->ReturnToMainMenu();
    SeeMenu();
    EXPECT_TRUE(WasRaised("OnQuitGame"));
    EXPECT_TRUE(GameManager::GameState()->TempGameObjects()->Children().empty());
    EXPECT_FALSE(InputManager::Instance()->IsInputEnabled());
}

TEST_F(MultiplayerGameStateTest, APauseEndsWhereItBegan)
{
    StartMatch(GameMode::Mayhem, {TeamID::None, TeamID::None});
    Match().OnPlayerPaused();
    EXPECT_TRUE(Match().IsPausedPlayerState() && WasRaised("OnPlayerStateChanged"));
    EXPECT_FALSE(InputManager::Instance()->IsInputEnabled());
    Match().OnPlayerUnpaused();
    EXPECT_TRUE(InputManager::Instance()->IsInputEnabled());

    m_Room->Kill(ME, 2);
    Match().OnPlayerPaused();
    Match().OnPlayerUnpaused();
    EXPECT_TRUE(Match().IsDeadPlayerState());
}
