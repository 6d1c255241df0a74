#include "hud/HudFixture.h"

#include <SDL.h>

/// Plays a mission beside others, with all that the HUD can show of it, on a screen of some size.
class HudJourney : public HudFixture, public testing::WithParamInterface<glm::ivec2>
{
protected:
    void SetUp() override
    {
        HudFixture::SetUp();
        SDL_SetWindowSize(SDL_GL_GetCurrentWindow(), GetParam().x, GetParam().y);
        Until(
            "the new size", [] { return glm::ivec2(Screen::Size) == GetParam(); }, 1);
    }

    void Photograph(const std::string& name) { HudFixture::Photograph(Format("{0}_{1}", name, GetParam().x)); }

    /// Gives the player friends, a foe at his back, a rod to fetch, and both power-ups.
    void SetStage()
    {
        StartMatch(GameMode::Scavenge, {TeamID::Alpha, TeamID::Alpha, TeamID::Alpha, TeamID::Delta});
        SpawnAt(2, {-2, 5}, TeamID::Alpha);
        SpawnAt(3, {6, 12}, TeamID::Alpha);
        SpawnAt(4, {1, -2}, TeamID::Delta);
        m_Room->Tell(RoomMessage<&Events::OnPlayerEquippedFuelRod>(3, true));
        m_Room->Tell(RoomMessage<&Events::OnPickupsEmitted>({{7000, "fuel_rod", Seen({1, -1.2f, 9})}}));
        Spawn(ME, TeamID::Alpha);
        UIEventManager::OnPowerupReceived({ME, PowerupType::Speed, 8});
        UIEventManager::OnPowerupReceived({ME, PowerupType::Damage, 30});
    }
};

TEST_P(HudJourney, ThePlayerPausesMovesTheMapAndFindsItThereInHisNextMatch)
{
    SetStage();
    See("Take to base");
    Play(1);
    Photograph("playing");

    HUDStateController::Instance()->SetOverrideState(HUDState::HUDCustomization);
    const auto place = [] { return glm::vec2(Part("Minimap/View/Map")->Position()); };
    const auto start = place();
    Swipe(start, start + glm::vec2(40, -160));
    const auto moved = place();
    EXPECT_GT(glm::distance(start, moved), 120);
    Photograph("customising");
    Tap("hud.customiser.save");
    Until("the match", [] { return Match().IsPlayingPlayerState(); });

    const auto former = Part(".");
    GameManager::Instance()->ReturnToMainMenu();
    SeeMenu();
    EXPECT_FALSE(former);
    StartMatch(GameMode::Mayhem, {TeamID::None});
    EXPECT_LT(glm::distance(place(), moved), 1);
}

INSTANTIATE_TEST_SUITE_P(Screens, HudJourney,
                         testing::Values(glm::ivec2(1024, 768), glm::ivec2(1280, 720), glm::ivec2(1680, 720)));
