#include "combat/objectives/DropZone.h"
#include "combat/objectives/FuelContainer.h"
#include "core/settings/PlayerPrefsUtil.h"
#include "core/text/LocalisationManager.h"
#include "engine/input/Input.h"
#include "hud/HudFixture.h"
#include "hud/hints/HintsUIViewController.h"
#include "hud/hints/SingleplayHUDUIViewController.h"
#include "hud/hints/TooltipUIViewController.h"
#include "hud/hints/TutorialUIViewController.h"

struct HintsTest : HudFixture
{
    HintsTest() { Input::IsBarePhone = true; }
};

TEST_F(HintsTest, TheLastHintThatWaitsIsShownAndLeavesAlsoIfItCameWhileAnotherLeft)
{
    StartMatch(GameMode::Training, {TeamID::Alpha});
    const auto hints = HintsUIViewController::Instance();
    hints->Setup("Apples", 60);
    See("Apples", 1);
    hints->Setup("Pears", 60);
    Play(0.3);
    hints->Setup("Plums", 1);
    See("Plums", 2);
    SeeNo("Plums", 3);
}

TEST_F(HintsTest, ATooltipIsOfferedAgainOnlyIfUntickedAndTheTutorialCanBeSkipped)
{
    StartMatch(GameMode::Training, {TeamID::Alpha});
    const auto tooltip = TooltipUIViewController::Instance();
    const auto isStoredAsOffered = [] {
        return PlayerPrefsUtil::GetDictionary<std::string, bool>(TooltipUIViewController::TOOLTIP_SAVE).at("Kit");
    };
    EXPECT_TRUE(tooltip->TooltipEnabled("Kit"));
    tooltip->Setup("Kit", Rect::Of(*Part("UseButton/View/Button")), "Your kit", "Hold to aim, let go to throw.");
    EXPECT_FALSE(tooltip->TooltipEnabled("Kit") || isStoredAsOffered());

    const auto tutorial = TutorialUIViewController::Instance();
    tutorial->Open();
    tutorial->SetState(TutorialUIState::TapToShoot);
    tutorial->SetState(TutorialUIState::LookAndMove);
    HintsUIViewController::Instance()->Setup(LocalisationManager::Get("hint.exit"), 5);
    Play(0.5);
    EXPECT_FALSE(ScreenReader::Shows("hud.tutorial.tap_to_shoot"));
    Photograph("teaching");

    Tap("hud.tooltip.not_again");
    EXPECT_TRUE(tooltip->TooltipEnabled("Kit") && isStoredAsOffered());
    Tap("hud.tooltip.close");
    SeeNo("Your kit", 1);
    Tap("Tutorial/View/Skip");
    SeeMenu();
}

TEST_F(HintsTest, TheTrainingGroundIsSkippedInTheFirstSessionAndLeftInLaterOnes)
{
    for (const auto& [session, button, other] : {std::tuple{1, "Skip", "Back"}, {2, "Back", "Skip"}})
    {
        GameDataManager::Player->SessionCount = session;
        StartMatch(GameMode::Training, {TeamID::Alpha});
        EXPECT_FALSE(Part("SceneButton/View")->Find(other)->IsActiveSelf());
        Tap(std::string("SceneButton/View/") + button);
        SeeMenu();
    }
}

TEST_F(HintsTest, TheCompassLeadsThroughAMissionWithOneFuelCell)
{
    StartMatch(GameMode::Scavenge, {TeamID::Alpha}, RoomType::SinglePlayer);
    const auto cell = AddProp<FuelContainer>(7001, "fuel_container", {8, 0});
    const auto generator = AddProp<DropZone>(7002, "drop_zone", {0, -9});
    const auto needle = [&](const char* path) {
        Play(0.1);
        return glm::vec2(Part("SingleplayHUD/View/Guide")->Find(path)->Up());
    };
    UIEventManager::OnMatchStart({GameMode::Scavenge});
    See("hud.objective.find_fuel_cell", 1);
    EXPECT_LT(glm::distance(needle("Direction"), {1, 0}), 0.05f);
    for (const float height : {10.0f, -10.0f})
    {
        cell->Object().SetPosition(Seen({0, height, 30}));
        EXPECT_LT(glm::distance(needle("Side/Altitude/Icon"), glm::normalize(glm::vec2(10, height))), 0.05f);
    }

    cell->OnStateChanged(FuelContainerState::Extracted, 0);
    See("hud.objective.collect_fuel_cell", 1);
    m_Room->Tell(RoomMessage<&Events::OnPlayerEquippedFuelRod>(ME, true));
    See("hud.objective.deposit_fuel_cell", 1);
    Play(1);
    EXPECT_LT(needle("Direction").y, -0.9f);

    Match().MyAvatar->SetNearbyDropZone(generator);
    m_Room->Sent.clear();
    Tap("hud.button.deposit");
    ASSERT_EQ(m_Room->Sent.size(), 1u);
    EXPECT_EQ(m_Room->Sent[0].Code, RoomMessage<&IGameRoom::SendPropDropZoneDepositFuelRod>::CODE);
    m_Room->Kill(ME, 0);
    Spawn(ME, TeamID::Alpha);
    See("hud.objective.pick_up_fuel_cell", 1);
    generator->OnFuelRodDeposit();
    EXPECT_FALSE(IsShown("SingleplayHUD/View"));

    AddProp<FuelContainer>(7003, "fuel_container", {-8, 0});
    HUDStateController::Instance()->ResumeState();
    EXPECT_FALSE(IsShown("SingleplayHUD/View/Guide")) << "with two cells";

    m_Room->Tell(RoomMessage<&Events::OnRoundComplete>(TeamID::Alpha, {ME}, true));
    See("hud.powering_generator", 2);
    SeeNo("hud.button.deposit", 1);
    Photograph("mission_end");
}
