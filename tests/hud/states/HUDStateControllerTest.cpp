#include "hud/states/HUDStateController.h"

#include "ui/views/ViewFixture.h"

class HUDStateControllerTest : public ViewFixture
{
protected:
    void LoadHud(const std::string& rows) const
    {
        std::string scene = "- {name: Plain}\n";
        for (const auto* view : {"Clock", "Trigger", "Score", "Killer", "Settings"})
            scene += Format("- {{name: {0}, components: {{ProbeView: }}, children: [{{name: View}}]}}\n", view);
        Load(scene + "- {name: States, components: {HUDStateController: {m_UICollections: [" + rows + "]}}}");
    }

    static std::string Shown()
    {
        std::string names;
        for (const auto& view : Scenes::FindAll<UIView>())
            if (view->IsShown())
                names += view->Object().Name + " ";
        return names;
    }
};

TEST_F(HUDStateControllerTest, TheMatchGoesOnBelowWhatThePlayerLaysOverIt)
{
    LoadHud("{Name: None, UIGameObjects: [/Canvas/Score]}, {Name: Pause, UIGameObjects: [/Canvas/Settings]},"
            "{Name: Full, UIGameObjects: [/Canvas/Clock, /Canvas/Plain, /Canvas/Trigger]},"
            "{Name: MayhemMode, With: Full, UIGameObjects: [/Canvas/Score]},"
            "{Name: FollowCam, UIGameObjects: [/Canvas/Clock, /Canvas/Killer]}");
    auto& hud = *HUDStateController::Instance();
    hud.SetState(HUDState::MayhemMode);
    EXPECT_EQ(Shown(), "Clock Trigger Score ");

    hud.SetOverrideState(HUDState::Full);
    hud.SetOverrideState(HUDState::Pause);
    hud.SetState(HUDState::FollowCam);
    EXPECT_EQ(Shown(), "Settings ");
    hud.ResumeState();
    EXPECT_EQ(Shown(), "Clock Killer ");

    hud.SetState(HUDState::WarmUp);
    EXPECT_EQ(Shown(), "");
    EXPECT_EQ(hud.CurrentState(), HUDState::WarmUp);
    EXPECT_EQ(TakeLog(LogType::Warning).at(0), "HUD State Controller does not have 'WarmUp' state defined.");

    hud.SetOverrideState(HUDState::Pause);
    hud.Reset();
    EXPECT_EQ(Shown(), "");
    hud.ResumeState();
    EXPECT_EQ(Shown(), "Score ");
}

TEST_F(HUDStateControllerTest, AStateThatIsListedTwiceIsAnError)
{
    LoadHud("{Name: Full, UIGameObjects: []}, {Name: Full, UIGameObjects: []}");
    EXPECT_TRUE(TakeLog(LogType::Exception).at(0).ends_with("The HUD has the state 'Full' twice"));
}
