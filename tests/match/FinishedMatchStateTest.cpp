#include "avatar/camera/GameCamera.h"
#include "match/ScriptedMatch.h"
#include "menus/preview/UIAvatarDecorator.h"

using enum TeamID;

class FinishedMatchStateTest : public ScriptedMatch
{
protected:
    /// Ends the match, with the players in the order of their results.
    void Finish(TeamID winners, const std::vector<uint8_t>& numbers) const
    {
        Texts ids;
        std::ranges::transform(numbers, std::back_inserter(ids), ScriptedRoom::IdOf);
        m_Room->Tell(RoomMessage<&Events::OnRoundComplete>(winners, {numbers.front()}, true));
        m_Room->Tell(RoomMessage<&Events::OnSetFinishedMatchState>(ids));
    }

    /// The pose of the figure on each of the map's places; 0 where there is none.
    static std::vector<int> Poses(const std::vector<Ref<SceneObject>>& places)
    {
        std::vector<int> poses(places.size());
        for (const auto& figure : Scenes::FindAll<UIAvatarDecorator>())
            for (std::size_t i = 0; i < places.size(); ++i)
                if (glm::distance(figure->Object().Position(), places[i]->Position()) < 0.01f)
                    poses[i] = static_cast<int>(figure->Object().GetBelow<Animator>()->Get("FullBodyAnimType"));
        return poses;
    }

    static std::vector<int> PodiumPoses()
    {
        const auto podium = Match().Map->Podium;
        return Poses({podium->Find("Gold"), podium->Find("Silver"), podium->Find("Bronze")});
    }
};

TEST_F(FinishedMatchStateTest, ThePodiumIsForTheWinningTeam)
{
    StartMatch(GameMode::TeamDeathmatch, {Alpha, Delta, Alpha, Alpha, Alpha});
    Finish(Alpha, {1, 2, 3, 4, 5});
    Play(2.5);
    EXPECT_EQ(PodiumPoses(), (std::vector{5, 6, 7}));
    EXPECT_TRUE(Match().Avatars.empty());
    EXPECT_EQ(GameCamera::Instance()->CurrentCameraState(), CameraStateType::Generator);
    Photograph("podium");

    m_Room->Tell(RoomMessage<&Events::OnMatchScoreData>({.PlayerId = ScriptedRoom::IdOf(ME), .Rank = 1}));
    Play(2.3);
    EXPECT_FALSE(WasRaised("OnMatchEnd"));
    Play(0.4);
    EXPECT_TRUE(WasRaised("OnMatchEnd"));
    EXPECT_EQ(Hud(), HUDState::GameSummaryMultiplay);
}

TEST_F(FinishedMatchStateTest, WhoHasLoadedTooSlowlySeesTheEndAndNothingBeforeIt)
{
    m_Room.emplace(GameMode::TeamDeathmatch);
    m_Room->Room->CustomProperties[CustomRoomProperties::MapId] = std::string("harbour");
    UIViewManager::CloseAll();
    Match().LoadMatch();
    Until("the map", [] { return !GameManager::Instance()->IsLoadingLevel(); });
    Match().ResetMap();
    for (uint8_t number = ME; number <= 4; ++number)
        m_Room->Join(number, number == 3 ? Delta : Alpha);
    Play(3);

    m_Room->WarmUp(0);
    Spawn(2, Alpha);
    Spawn(3, Delta);
    Finish(Alpha, {3, 2, 4});
    for (int tenths = 0; tenths < 9; ++tenths, Play(0.1))
        EXPECT_TRUE(ProgressModalUIViewController::Instance()->IsViewEnabled() ||
                    ScreenFaderUIViewController::Instance()->IsOn())
            << "after " << tenths << " tenths of a second";
    Play(1.6);
    EXPECT_EQ(PodiumPoses(), (std::vector{5, 6, 0}));
    Photograph("latecomer");
}

TEST_F(FinishedMatchStateTest, WhoHasLeftLeavesAGapAndWithoutResultsTheMenuFollows)
{
    StartMatch(GameMode::Mayhem, {None, None, None, None});
    m_Room->Leave(2);
    Finish(None, {1, 2, 3, 4});
    Play(14.5);
    EXPECT_EQ(PodiumPoses(), (std::vector{5, 0, 7}));
    Until("the menu", GameManager::IsMenu, 2);
    EXPECT_FALSE(WasRaised("OnMatchEnd"));
}

TEST_F(FinishedMatchStateTest, AMissionEndsWithItsTeamAtTheGenerator)
{
    StartMatch(GameMode::Scavenge, {Alpha, Alpha}, RoomType::SinglePlayer);
    Finish(Alpha, {2, 1});
    m_Room->Tell(RoomMessage<&Events::OnMatchScoreData>({.PlayerId = ScriptedRoom::IdOf(ME), .Rank = 1}));
    Play(2.5);
    EXPECT_EQ(Scenes::FindAll<UIAvatarDecorator>().size(), 2u);
    Photograph("generator");
    Play(3);
    EXPECT_EQ(Hud(), HUDState::GameSummarySinglePlay);
}

TEST_F(FinishedMatchStateTest, TheWaitForResultsSparesTheNextMatch)
{
    StartMatch(GameMode::Mayhem, {None});
    Finish(None, {1});
    StartMatch(GameMode::Mayhem, {None});
    m_FrameSeconds = 0.25;
    Play(17);
    EXPECT_TRUE(GameManager::GameState()->IsMayhemMatchState());
}
