#include "Comparison.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Frame.h"
#include "engine/scene/SceneObject.h"
#include "ui/views/UIView.h"

static constexpr int VIEW_COUNT = 80;

/// Counts the shots that it hears.
class ShotCounter : public UIView
{
public:
    DESCRIBE_AFTER(UIView, ShotCounter)

private:
    bool SubscribeEvents() const override { return true; }
    void OnWeaponFire(const WeaponFireEvent& event) override { m_Count += event.PhotonNumber; }

    int m_Count = 0;
};
COMPONENT(ShotCounter)

static void TellViews(benchmark::State& state)
{
    const auto screen = SceneObject::Create("screen");
    SceneObject::Create("View", screen);
    for (int i = 0; i < VIEW_COUNT; ++i)
        screen->Add<ShotCounter>();
    for (auto _ : state)
        UIEventManager::OnWeaponFire({1});
    Frame::Quit();
}

static void CallFunctions(benchmark::State& state)
{
    int counts[VIEW_COUNT] = {};
    std::vector<std::function<void(const WeaponFireEvent&)>> functions;
    for (auto& count : counts)
        functions.emplace_back([&count](const WeaponFireEvent& event) { count += event.PhotonNumber; });
    for (auto _ : state)
    {
        for (const auto& function : functions)
            function({1});
        benchmark::DoNotOptimize(counts);
    }
}

static const Comparison EVENT("telling 80 views of a shot", 3, TellViews, CallFunctions);
