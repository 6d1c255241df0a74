#include "engine/Engine.h"
#include "engine/base/Clock.h"
#include "engine/model/Model.h"
#include "engine/posing/Rig.h"
#include "engine/render/world/WorldRenderer.h"
#include "engine/scene/Frame.h"
#include "engine/scene/SceneObject.h"
#include "engine/world/Camera.h"
#include "engine/world/ModelRenderer.h"
#include "engine/world/Scenery.h"
#include "match/maps/MapPlan.h"
#include "match/maps/MapPreparation.h"

#include <benchmark/benchmark.h>

static constexpr int PLAYER_COUNT = 10;

static Ref<ModelRenderer> Show(std::string_view model, Ref<SceneObject> parent = {})
{
    const auto renderer = SceneObject::Create("Model", parent)->Add<ModelRenderer>();
    renderer->SetModel(Resources::Load<Model>(model));
    renderer->CastsShadow = true;
    return renderer;
}

static void ShowHarbour()
{
    SceneObject::Create("Map")->Add<Scenery>()->Show(Resources::Load<MapPlan>("harbour")->Scenery);
    const auto eye = SceneObject::Create("Eye");
    eye->LocalPosition = {-4, 1.7f, -26};
    eye->Add<Camera>();
}

// LP_NUM_THREADS=0 keeps a software renderer to the one thread that is measured.
static void DrawAMatch(benchmark::State& state)
{
    Resources::AddFolder("assets");
    const Engine engine("View", true);
    ShowHarbour();
    for (int i = 0; i < PLAYER_COUNT; ++i)
    {
        auto& figure = Show("figures/Ranger")->Object();
        figure.LocalPosition = {-8 + 0.9f * static_cast<float>(i), 0, -21 + static_cast<float>(i % 4)};
        const auto rig = figure.Add<Rig>();
        rig->Stand = Resources::Load<Clip>("legs/Stand");
        rig->Hold = Resources::Load<Clip>("holds/Rifle");
        rig->Settle();
        Show("weapons/Northwind", figure.Find("Weapon"));
    }
    Frame::Run(0);
    for (auto _ : state)
        Frame::Run(1.0 / 30);
    Frame::Quit();
}
BENCHMARK(DrawAMatch)->Name("a view of a match of ten")->Unit(benchmark::kMillisecond)->UseRealTime();

static void LoadAMap(benchmark::State& state)
{
    Resources::AddFolder("assets");
    const Engine engine("View", true);
    Show("figures/Ranger"); // the menu has drawn figures before
    WorldRenderer::Shared();
    for (auto _ : state)
    {
        const MapPreparation map("harbour");
        while (!map.IsDone())
            Frame::Run(0);
        double longest = 0;
        const auto measure = [&](const std::function<void()>& step) {
            const double start = Clock::Seconds();
            step();
            longest = std::max(longest, Clock::Seconds() - start);
        };
        for (const bool isLively : {false, true})
            measure([&] {
                WorldRenderer::Shared().WarmUp(
                    {Resources::Load<Model>("props/Crate"), Resources::Load<Model>("props/Drum")}, isLively);
            });
        measure([] {
            ShowHarbour();
            Frame::Run(0);
        });
        state.SetIterationTime(longest);
    }
    Frame::Quit();
}
BENCHMARK(LoadAMap)
    ->Name("the longest frame of a map's load")
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime()
    ->Iterations(1);
