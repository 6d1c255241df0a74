/*
 * Times frames of the harbour map: DrawAMatch those with ten armed figures in it, LoadAMap the
 * longest one while the game changes to that map. Both create an Engine first and place the same
 * camera with LookAtHarbour. The time for the load comes from RunUntil and is handed to the
 * library, not taken from its loop.
 */
#include "core/flow/GameManager.h"
#include "engine/Engine.h"
#include "engine/base/Clock.h"
#include "engine/model/Model.h"
#include "engine/posing/Rig.h"
#include "engine/scene/Frame.h"
#include "engine/scene/KeptAcrossLoads.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/world/Camera.h"
#include "engine/world/ModelRenderer.h"
#include "engine/world/Scenery.h"
#include "match/maps/MapPlan.h"
#include "ui/modals/ProgressModalUIViewController.h"

#include <benchmark/benchmark.h>

static constexpr int PLAYER_COUNT = 10;

static Ref<ModelRenderer> Show(std::string_view model, Ref<SceneObject> parent = {})
{
    const auto renderer = SceneObject::Create("Model", parent)->Add<ModelRenderer>();
    renderer->SetModel(Resources::Load<Model>(model));
    renderer->CastsShadow = true;
    return renderer;
}

static void LookAtHarbour()
{
    const auto eye = SceneObject::Create("Eye");
    eye->LocalPosition = {-4, 1.7f, -26};
    eye->Add<Camera>();
    // LoadAMap changes levels after this, and the camera has to outlast that.
    eye->Add<KeptAcrossLoads>();
}

// LP_NUM_THREADS=0 keeps a software renderer to the one thread that is measured.
static void DrawAMatch(benchmark::State& state)
{
    Resources::AddFolder("assets");
    const Engine engine("View", true);
    SceneObject::Create("Map")->Add<Scenery>()->Show(Resources::Load<MapPlan>("harbour")->Scenery);
    LookAtHarbour();
    for (int i = 0; i < PLAYER_COUNT; ++i)
    {
        auto& figure = Show("figures/Ranger")->Object();
        // Puts the ten side by side from x = -8 to 0.1, staggered in four depths from z = -21 to
        // -18; the eye is at z = -26.
        figure.LocalPosition = {-8 + 0.9f * static_cast<float>(i), 0, -21 + static_cast<float>(i % 4)};
        const auto rig = figure.Add<Rig>();
        rig->Stand = Resources::Load<Clip>("legs/Stand");
        rig->Hold = Resources::Load<Clip>("holds/Rifle");
        rig->Settle();
        Show("weapons/Northwind", figure.Find("Weapon"));
    }
    // The first frame runs before the timing starts, with no time passing in it.
    Frame::Run(0);
    for (auto _ : state)
        Frame::Run(1.0 / 30);
    Frame::Quit();
}
BENCHMARK(DrawAMatch)->Name("a view of a match of ten")->Unit(benchmark::kMillisecond)->UseRealTime();

/// Runs frames until a condition holds, and gives the longest in seconds.
static double RunUntil(const std::function<bool()>& condition)
{
    double longest = 0;
    // The condition is tested before each frame; if it holds at once, no frame runs and the result
    // is 0.
    while (!condition())
    {
        const double start = Clock::Seconds();
        Frame::Run(1.0 / 60);
        longest = std::max(longest, Clock::Seconds() - start);
    }
    return longest;
}

static void LoadAMap(benchmark::State& state)
{
    Resources::AddFolder("assets");
    const Engine engine("View", true);
    const auto game = SceneObject::Create("Game")->Add<GameManager>();
    game->Object().Add<KeptAcrossLoads>();
    const auto isLoaded = [&] { return !game->IsLoadingLevel(); };
    LookAtHarbour();
    for (auto _ : state)
    {
        game->LoadLevel("UIGlobal");
        RunUntil(isLoaded);
        const auto waiting = ProgressModalUIViewController::Instance();
        waiting->Open("Loading");
        // The end is fixed when the lambda is made, so the modal gets a second of game time before
        // the load begins.
        RunUntil([end = Time::Now + 1] { return Time::Now > end; });

        game->LoadLevel("harbour");
        const double loading = RunUntil(isLoaded);
        waiting->Close({}, true);
        // The frames just after the load count as well, so a slow first view of the map isn't
        // missed.
        const double showing = RunUntil([end = Time::Now + 0.1] { return Time::Now > end; });
        state.SetIterationTime(std::max(loading, showing));
    }
    Frame::Quit();
}
// The manual time is in seconds and is that of one frame, not of the whole load; it is what the
// library reports.
BENCHMARK(LoadAMap)
    ->Name("the longest frame of a map's load")
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime()
    ->Iterations(1);
