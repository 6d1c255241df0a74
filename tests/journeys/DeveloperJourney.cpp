#include "diagnostics/graphs/MiniGraphLib.h"
#include "engine/gui/GuiRecorder.h"
#include "engine/scene/Template.h"
#include "journeys/MatchJourney.h"

using DeveloperJourney = MatchJourney;

static Ref<SceneObject> Place(const std::string& tool)
{
    const auto object = Resources::Load<Template>("diagnostics/" + tool)->Instantiate();
    object->SetActive(true);
    return object;
}

TEST_F(DeveloperJourney, TheWindowsLieOverARunningMatch)
{
    const auto press = [this](std::string_view button) {
        GuiRecorder::Press(button);
        Play(0.1);
    };
    Begin();
    Tap("mainmenu.training");
    AwaitPlay();
    const auto menu = Place("GUIMenu");
    Place("PeerDebugger");
    Place("PerformanceTracker");
    const auto graph = Place("LatencyDebugger")->Get<MiniGraphLib>();
    for (int i = 0; i < 40; ++i)
    {
        graph->AddValue(static_cast<float>(20 + i * i % 47));
        Play(0.2);
    }
    press("Connect");
    Play(1);
    Photograph("windows");

    menu->Destroy();
    Place("PerfTester");
    Play(1.5);
    EXPECT_TRUE(GuiRecorder::Find("Start").IsEnabled); // it has found where to go in a map that ships
    m_Engine->IsDrawing = true;
    GuiRecorder::Press("Capture");
    RunFrames(2);
    m_Engine->IsDrawing = false;
    for (const auto* button : {"Maximize", "Show", "Details"})
        press(button);
    for (const auto* none : {"  Mesh:0", "  SkinnedMesh:0", "Unreliable Commands In/Out:0/0"})
        EXPECT_EQ(std::ranges::count(GuiRecorder::Texts(), none), 0) << none;
    Photograph("figures");
}
