#include "core/settings/PlayerPrefsUtil.h"
#include "engine/input/InputFeed.h"
#include "engine/ui/Button.h"
#include "hud/HudFixture.h"
#include "hud/customiser/PositionCustomizerUIItem.h"

#include <SDL.h>

class CustomiserTest : public HudFixture
{
protected:
    void SetUp() override
    {
        HudFixture::SetUp();
        StartMatch(GameMode::Mayhem, {TeamID::None, TeamID::None});
        Match().OnPlayerPaused();
        HUDStateController::Instance()->SetOverrideState(HUDState::HUDCustomization);
        Play(0.1);
        m_Map = Part("Minimap/View/Map");
    }

    Ref<PositionCustomizerUIItem> Item() const { return m_Map->Get<PositionCustomizerUIItem>(); }
    glm::vec2 Place() const { return Rect::Of(*m_Map).Position(); }

    Ref<SceneObject> m_Map;
    const glm::vec2 SHIPPED{108, -108};
};

TEST_F(CustomiserTest, OneFingerMovesAPartAndTwoOrTheWheelScaleIt)
{
    const glm::vec2 start = m_Map->Position();
    InputFeed::PressFinger(start);
    Play(0.1);
    InputFeed::DragFinger(start + glm::vec2(100, -50.5f));
    Play(0.1);
    InputFeed::PressFinger(start + glm::vec2(300, -50.5f), 1);
    Play(0.1);
    InputFeed::DragFinger(start + glm::vec2(0, -50.5f));
    Play(0.1);
    InputFeed::CancelAll();
    Play(0.1);
    EXPECT_EQ(PlayerPrefsUtil::GetString("MinimapPosition"), "(208.0, -158.5)");
    EXPECT_EQ(PlayerPrefsUtil::GetString("MinimapScale"), "(1.5, 1.5, 1.5)");
    InputFeed::TurnWheel(-3);
    Play(0.1);
    EXPECT_EQ(PlayerPrefsUtil::GetString("MinimapScale"), "(1.2, 1.2, 1.2)");

    Tap("hud.customiser.reset");
    EXPECT_EQ(Place(), SHIPPED);
    EXPECT_EQ(m_Map->LocalScale.x, 1);
    EXPECT_FALSE(PlayerPrefsUtil::HasKey("MinimapPosition") || PlayerPrefsUtil::HasKey("MinimapScale"));
}

TEST_F(CustomiserTest, AStoredPlaceCountsIfItIsSoundAndNeverLeavesTheScreen)
{
    const std::pair<const char*, glm::vec2> CASES[] = {{"(120.0, -145.5)", {120, -145.5f}},
                                                       {"(2000.0, 300.0)", {1196, -84}},
                                                       {"", SHIPPED},
                                                       {"(120.0)", SHIPPED},
                                                       {"(nan, 1)", SHIPPED},
                                                       {"(1e30, 1)", SHIPPED},
                                                       {"(12x, 3)", SHIPPED},
                                                       {"(1, ", SHIPPED}};
    for (const auto& [text, place] : CASES)
    {
        Item()->Reset();
        PlayerPrefsUtil::SetString("MinimapPosition", text);
        Item()->Load();
        Play(0.1);
        EXPECT_EQ(Place(), place) << text;
    }
}

TEST_F(CustomiserTest, APartThatANarrowWindowHasMovedOrThatLiesOnThePanelIsNotLost)
{
    const glm::vec2 middle = Screen::Size / 2.0f;
    Swipe(m_Map->Position(), middle);
    Swipe(middle, {Screen::Size.x - 100, middle.y});
    const glm::vec2 chosen = Place();
    EXPECT_GT(chosen.x, 1000);

    const glm::vec2 wide = Screen::Size;
    for (const float width : {960.0f, wide.x})
    {
        SDL_SetWindowSize(SDL_GL_GetCurrentWindow(), static_cast<int>(width), static_cast<int>(wide.y));
        m_Engine->IsDrawing = true;
        RunFrames(3, 0.01);
        m_Engine->IsDrawing = false;
        EXPECT_LT(m_Map->Position().x, width);
    }
    EXPECT_EQ(Place(), chosen);
}

TEST_F(CustomiserTest, ALayoutCountsOnceItHasBeenSavedForThisHud)
{
    const auto isKept = [&] {
        Item()->OnScale(0.2f);
        Item()->CheckVersion();
        return PlayerPrefsUtil::HasKey("MinimapScale");
    };
    EXPECT_FALSE(isKept());
    Tap("hud.customiser.save");
    EXPECT_TRUE(isKept());
}

TEST_F(CustomiserTest, ThePlayerStaysPausedThroughADeathAndTheHudWorksAfterARoundsEnd)
{
    m_Room->Kill(ME, 2);
    Spawn(ME);
    Play(0.1);
    EXPECT_TRUE(Match().IsPausedPlayerState());

    m_Room->WarmUp();
    m_Room->Play(GameMode::Mayhem);
    Play(0.1);
    EXPECT_FALSE(Item()->Active());
    EXPECT_FALSE(ScreenReader::Shows("hud.customiser.save"));
    for (const auto& button : Part(".")->GetAllBelow<Button>())
        EXPECT_TRUE(button->IsEnabled()) << button->DisplayName();
}
