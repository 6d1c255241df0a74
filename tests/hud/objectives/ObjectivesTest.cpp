#include "combat/objectives/FuelContainer.h"
#include "core/settings/Settings.h"
#include "core/text/LocalisationManager.h"
#include "engine/input/InputFeed.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "hud/HudFixture.h"
#include "hud/map/MinimapBlipUIItem.h"
#include "hud/objectives/ObjectiveBannerUIVIewController.h"
#include "hud/objectives/ObjectiveMarkerUIViewController.h"
#include "hud/objectives/PropIndicatorUIItem.h"
#include "hud/objectives/UseButtonUIViewController.h"

using enum ObjectiveMarkerType;

class ObjectivesTest : public HudFixture
{
protected:
    static constexpr int32_t FIRST_CELL = 7001;

    void SetUp() override
    {
        HudFixture::SetUp();
        StartMatch(GameMode::Scavenge, {TeamID::Alpha, TeamID::Alpha});
        m_Target = SceneObject::Create("Target");
    }

    static auto Markers() { return ObjectiveMarkerUIViewController::Instance(); }

    /// What the list says of the fuel cells.
    static Texts States()
    {
        Texts texts;
        for (const auto& label : ShownIn<Label>("PropState"))
            texts.push_back(label->Text());
        return texts;
    }

    Ref<SceneObject> m_Target;
};

TEST_F(ObjectivesTest, AMarkerSitsOnItsPointOrPointsToItFromTheCircle)
{
    const auto marker = Markers()->AddObjective(m_Target, Normal, {});
    EXPECT_EQ(Markers()->AddObjective(m_Target, Critical, {})->MarkerType, Normal);
    const auto placeOf = [&](const glm::vec3& way) {
        m_Target->SetPosition(Seen(way));
        Play(0.2);
        return (glm::vec2(marker->Object().Position()) - Screen::Size / 2.0f) / (0.45f * Screen::Size.y);
    };
    const auto shows = [&](const char* part) { return marker->Object().Find(part)->IsActiveSelf(); };

    EXPECT_LT(glm::length(placeOf({0, 0, 12.5f})), 0.01f);
    EXPECT_TRUE(ScreenReader::Shows("12 m"));
    EXPECT_FALSE(shows("Direction"));
    placeOf({0, 0, 7});
    EXPECT_FALSE(shows("Distance"));

    const std::pair<glm::vec3, glm::vec2> PINNED[] = {
        {{20, 0, 10}, {1, 0}}, {{0, 0, -20}, {0, -1}}, {{20, 0, -0.01f}, {1, 0}}, {{-20, 0, 0}, {-1, 0}}};
    for (const auto& [way, place] : PINNED)
    {
        EXPECT_LT(glm::distance(placeOf(way), place), 0.02f) << way.x << ", " << way.z;
        EXPECT_LT(glm::distance(glm::vec2(marker->Object().Find("Direction")->Up()), place), 0.02f);
        EXPECT_TRUE(shows("Direction") && !shows("Distance"));
    }

    m_Target->Destroy();
    Play(0.2);
    Markers()->RemoveObjective(m_Target);
    EXPECT_FALSE(marker);
}

TEST_F(ObjectivesTest, APanelShowsNearbyAndItsBarRunsWhileTheHudIsHidden)
{
    const auto panel = Markers()->AddObjectivePanel(m_Target, InProgress, "Cell", "Waiting", {});
    panel->SetFollowTransform(m_Target, {});
    for (const auto& [ahead, isShown] : {std::pair{14.0f, true}, {16.0f, false}, {-3.0f, false}, {5.0f, true}})
    {
        m_Target->SetPosition(Seen({0, 0, ahead}));
        Play(0.2);
        EXPECT_EQ(ScreenReader::Shows("Waiting"), isShown) << ahead;
    }

    const auto bar = panel->Object().Find("Panel/Texts/Progress/Bar")->Get<Image>();
    panel->SetProgress(1, 4, true);
    EXPECT_FLOAT_EQ(bar->Fill(), 0.75f);
    Markers()->Close();
    Play(1.1);
    Markers()->Open();
    Play(0.1);
    EXPECT_EQ(bar->Fill(), 1);
    EXPECT_FALSE(panel->Object().Find("Panel/Sign/Spinner")->IsActiveSelf());
}

TEST_F(ObjectivesTest, OfMessagesThatCrowdTheBannerTheLastIsShownAndEnds)
{
    const auto banner = ObjectiveBannerUIVIewController::Instance();
    for (const double pause : {0.0, 0.1, 1.0}) // before the first opens, while it does, and when it is open
    {
        banner->ShowMessage("Alpha", {}, Normal, 5);
        Play(pause);
        banner->ShowMessage("Bravo", {}, Normal, 5);
        banner->ShowMessage("Charlie", {}, Critical, 1);
        See("Charlie", 1);
        Play(2);
        EXPECT_FALSE(ScreenReader::Shows("Alpha") || ScreenReader::Shows("Bravo") || ScreenReader::Shows("Charlie"));
    }
}

TEST_F(ObjectivesTest, AFuelCellIsFollowedFromItsContainerToTheGenerator)
{
    const auto cell = AddProp<FuelContainer>(FIRST_CELL, "fuel_container", {2, 9});
    AddProp<FuelContainer>(FIRST_CELL + 1, "fuel_container", {-40, 20});
    const auto expect = [](const char* first) { EXPECT_EQ(States(), (Texts{first, "Locked"})); };
    expect("Locked");
    cell->OnStateChanged(FuelContainerState::Extracting, 12500);
    expect("Extracting 13s");
    HUDStateController::Instance()->SetOverrideState(HUDState::Pause);
    Play(2);
    HUDStateController::Instance()->ResumeState();
    Play(0.1);
    expect("Extracting 11s");
    const auto blips = [] { return ShownIn<MinimapBlipUIItem>("Minimap/View/Map/Area"); };
    ASSERT_EQ(blips().size(), 4u);
    EXPECT_EQ(blips()[2]->Object().Get<Image>()->Tint(), Settings::Objective()->InProgressHighlight);
    EXPECT_NEAR(glm::length(blips()[3]->Object().LocalPosition), 82, 0.5f) << "the far one keeps to the rim";
    Photograph("extracting");

    cell->OnStateChanged(FuelContainerState::Jammed, 9000);
    Play(0.1);
    expect("Jammed");
    cell->OnStateChanged(FuelContainerState::Extracted, 0);
    cell->OnStateChanged(FuelContainerState::Collected, 0);
    HUDStateController::Instance()->ResumeState();
    EXPECT_EQ(blips().size(), 3u) << "an empty container doesn't return with the view";
    for (const auto& [type, words] : {std::pair{FuelRodEventType::PickedUp, "Extracted"},
                                      {FuelRodEventType::Dropped, "Dropped"},
                                      {FuelRodEventType::PickedUp, "Carried"},
                                      {FuelRodEventType::Deposited, "Delivered"}})
    {
        UIEventManager::OnFuelRodEvent({type});
        expect(words);
    }
    See("hud.objective.collect_1_fuel_cell", 2);
}

TEST_F(ObjectivesTest, ACellThatATeamMateFetchesFromTheGroundCountsAsDelivered)
{
    const auto cell = AddProp<FuelContainer>(FIRST_CELL, "fuel_container", {2, 9});
    cell->OnStateChanged(FuelContainerState::Extracted, 0);
    UIEventManager::OnFuelRodEvent({FuelRodEventType::Dropped});
    EXPECT_EQ(States(), Texts{"Dropped"});
    Collect(2, 7100, "medkit");
    EXPECT_EQ(States(), Texts{"Dropped"});
    Collect(2, 7101, "fuel_rod");
    EXPECT_EQ(States(), Texts{"Carried"});
    UIEventManager::OnFuelRodEvent({FuelRodEventType::Deposited});
    EXPECT_EQ(States(), Texts{"Delivered"});
}

TEST_F(ObjectivesTest, TheyFollowAChangeOfTheLanguage)
{
    AddProp<FuelContainer>(FIRST_CELL, "fuel_container", {0, 9});
    m_Room->Tell(RoomMessage<&Events::OnPickupsEmitted>({{7100, "fuel_rod", Seen({1, -1, 5})}}));
    UIEventManager::OnMatchStart({GameMode::Scavenge});
    Play(0.3);
    for (const auto* const text : {"Fuel cell", "Locked", "PICKUP", "Find the fuel cell"})
        EXPECT_TRUE(ScreenReader::Shows(text)) << text;

    HUDStateController::Instance()->SetOverrideState(HUDState::Pause);
    LocalisationManager::Instance()->Load("locale_es");
    HUDStateController::Instance()->ResumeState();
    Play(0.3);
    for (const auto* const text : {"Celda de combustible", "Bloqueada", "RECOGER", "Encuentra la celda"})
        EXPECT_TRUE(ScreenReader::Shows(text)) << text;
}

TEST_F(ObjectivesTest, TheUseButtonAsksOnceAndCountsWhileThePlayerOperates)
{
    const auto cell = AddProp<FuelContainer>(FIRST_CELL, "fuel_container", {0, 6});
    const auto button = UseButtonUIViewController::Instance();
    Match().MyAvatar->SetNearbyFuelContainer(cell);
    See("hud.button.activate");
    m_Room->Sent.clear();
    Hold(Key::R, 0.1); // reloads
    InputFeed::PressKey(Key::Tab);
    Play(0.1);
    EXPECT_FALSE(ScreenReader::Shows("hud.button.activate")) << "over the scoreboard";
    Hold(Key::E, 0.1);
    EXPECT_TRUE(m_Room->Sent.empty());
    InputFeed::ReleaseKey(Key::Tab);
    See("hud.button.activate");
    Hold(Key::JoystickButton9, 0.5);
    ASSERT_EQ(m_Room->Sent.size(), 1u);
    EXPECT_EQ(m_Room->Sent[0].Code, RoomMessage<&IGameRoom::SendPropFuelContainerPerformAction>::CODE);

    cell->Action(2, FuelContainerAction::StartSwitchOn);
    EXPECT_FALSE(button->IsViewEnabled()) << "another player was quicker";
    cell->Action(2, FuelContainerAction::CancelSwitchOn);
    cell->Action(ME, FuelContainerAction::StartSwitchOn);
    See("2s", 0.5);
    See("1s", 1.5);
    Photograph("operating");
    cell->OnStateChanged(FuelContainerState::Extracting, 9000);
    EXPECT_FALSE(button->IsViewEnabled());

    cell->OnStateChanged(FuelContainerState::Extracted, 0);
    See("hud.button.collect");
    m_Room->Tell(RoomMessage<&Events::OnPlayerEquippedFuelRod>(ME, true));
    EXPECT_FALSE(button->IsViewEnabled()) << "his hands are full";
}

TEST_F(ObjectivesTest, ACarrierIsMarkedUntilHeLeaves)
{
    const auto count = [] { return ShownIn<ObjectiveUIItem>("ObjectiveMarker").size(); };
    const auto before = count();
    m_Room->Tell(RoomMessage<&Events::OnPlayerEquippedFuelRod>(2, true));
    EXPECT_EQ(count(), before + 1);
    m_Room->Leave(2);
    EXPECT_EQ(count(), before);
}
