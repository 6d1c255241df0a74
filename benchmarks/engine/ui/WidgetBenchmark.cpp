/*
 * Measures the cost of a frame with many widgets, once with the event system and no drawing, once
 * drawn by an Engine while one label changes. ShowRows builds both screens from the ListRow
 * template.
 */
#include "engine/Engine.h"
#include "engine/scene/Frame.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Label.h"

#include <benchmark/benchmark.h>

static constexpr int WIDGETS_IN_ROW = 4; ///< the row itself, its icon and its two texts

/// Fills the screen with rows of lists.
static Ref<SceneObject> ShowRows(int widgetCount)
{
    Resources::AddFolder("assets");
    const auto canvas = SceneObject::Create("canvas");
    canvas->Add<Canvas>();
    canvas->Add<Grid>();
    const auto row = Resources::Load<Template>("ListRow");
    // At four widgets a row, 2,000 make 500 rows and 200 make 50; a remainder is dropped.
    for (int i = 0; i < widgetCount / WIDGETS_IN_ROW; ++i)
        row->Instantiate(canvas)->Find("Label")->Get<Label>()->SetText("Player " + std::to_string(i));
    return canvas;
}

static void RunIdleWidgets(benchmark::State& state)
{
    ShowRows(2'000);
    // There is no Engine in this benchmark, so the step for the widgets is added here.
    Frame::Add(FrameStep::Widgets, EventSystem::Run);
    for (auto _ : state)
        Frame::Run(1.0 / 60);
    Frame::Quit();
}
BENCHMARK(RunIdleWidgets)
    ->Name("a frame with 2,000 idle widgets, not drawn (at most 1 ms)")
    ->Unit(benchmark::kMillisecond);

static void DrawWidgets(benchmark::State& state)
{
    Engine engine("Benchmark", true);
    const auto text = ShowRows(200)->GetBelow<Label>();
    Frame::Run(1.0 / 60); // prepares shaders and glyphs
    for (int count = 0; auto _ : state)
    {
        text->SetText(std::to_string(++count)); // in a game, something always changes
        Frame::Run(1.0 / 60);
    }
    Frame::Quit();
}
// Goes by wall-clock time, since CPU time would miss what the thread spends waiting for the
// drawing.
BENCHMARK(DrawWidgets)
    ->Name("a frame with 200 widgets, one changing (at most 16 ms)")
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime();
