#include "diagnostics/graphs/MiniGraphLib.h"
#include "diagnostics/graphs/PositionSyncDebugger.h"
#include "diagnostics/network/TrafficMonitor.h"
#include "engine/device/Device.h"
#include "engine/gui/GuiRecorder.h"
#include "engine/realtime/ClientState.h"
#include "engine/scene/SceneFixture.h"

using GraphsTest = SceneFixture;

TEST_F(GraphsTest, BarsSumOrTakeTheLargestAndAllValuesGoToTheFile)
{
    Device::Current().SetDataFolder(m_Folder);
    const auto sums = SceneObject::Create("sums")->Add<MiniGraphLib>();
    const auto peaks = SceneObject::Create("peaks")->Add<MiniGraphLib>();
    peaks->SetGraphType(MiniGraphLib::GraphValueType::ValueMax);
    for (const auto& graph : {sums, peaks})
        for (const float value : {3, 7, 5})
            graph->AddValue(value);
    RunFrames(2, 0.25);
    EXPECT_EQ(GuiRecorder::Texts(), (std::vector<std::string>{"Dmp", "sums\nMin: 0.00 Max: 15.00 Avg: 15.00", "Dmp",
                                                              "peaks\nMin: 0.00 Max: 7.00 Avg: 7.00"}));
    std::vector<float> tops;
    for (const auto& part : GuiRecorder::Parts())
        if (part.Text.empty() && part.Options.At->Y > 100) // no bar, whose place is in its graph
            tops.push_back(part.Options.At->Y);
    ASSERT_EQ(tops.size(), 2u);
    EXPECT_EQ(tops[0] - tops[1], 54);
    peaks->Object().Destroy();
    sums->QueueLength = 1;
    sums->AddValue({2, 9, 2}, true);
    RunFrames(2, 0.25);
    EXPECT_EQ(GuiRecorder::Texts().at(1), "sums\nMin: 0.00 Max: 6.00 Avg: 0.00") << "the peak of 8 fades";

    GuiRecorder::Press("Dmp");
    RunFrames(1);
    EXPECT_EQ(DataFile(m_Folder, "sums.csv").Read(), "Time, Frame, Value\n0, 0, 3\n0, 0, 7\n0, 0, 5\n0.5, 2, 8\n");
}

TEST_F(GraphsTest, APlaceIsRedWhenItIsTheOldestThatIsKept)
{
    PositionSyncDebugger debugger;
    std::string colours;
    for (int i = 0; i < 23; ++i)
    {
        debugger.AddSample({i == 22 ? 21 : i % 20, 0, 0}, 0);
        colours += debugger.Positions[debugger.Positions.Count() - 1].Color.r > 0 ? "r" : "g";
    }
    EXPECT_EQ(colours, std::string(20, 'g') + "rrg");
}

TEST_F(GraphsTest, TrafficIsNamedFoldedAndBounded)
{
    TrafficMonitor monitor(true);
    monitor.AddNamesForEvents<Realtime::ServerKind>();
    for (const uint8_t code : {1, 1, 35, 1, 9})
        monitor.OnEvent(code);
    EXPECT_FALSE(monitor.SendOperation(7, {{0, true}}));
    for (const uint8_t key : {0, 1, 2})
        EXPECT_TRUE(monitor.SendOperation(4, {{key, true}}));
    EXPECT_EQ(monitor.AllEvents,
              (std::list<std::string>{"0: OnEvent<1>: MasterServer..", "0: OnEvent<9>: 9", "0: Room Operation<4>: 4",
                                      "0: Peer Operation<4>: 4", "0: Operation<4>"}));
    for (int i = 0; i < 250; ++i)
        monitor.AddEvent(std::to_string(i));
    EXPECT_EQ(monitor.AllEvents.front(), "0: 51");
}
