/*
 * Compares a step of 1,000 animators that have no transition to make with the update calls of
 * 1,000 trivial components. Both benchmarks fill the scene first, time one pass per iteration and
 * end with Frame::Quit.
 */
#include "Comparison.h"
#include "engine/animation/Animator.h"
#include "engine/animation/AnimatorReader.h"
#include "engine/scene/Callbacks.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Frame.h"
#include "engine/scene/SceneObject.h"

static constexpr int ANIMATOR_COUNT = 1'000;

/// Does next to nothing in every frame.
class Idler : public Component
{
public:
    int m_Count = 0;

    void OnUpdate() override { ++m_Count; }

    DESCRIBE_AFTER(Component, Idler)
};
COMPONENT(Idler)

static void StepIdleAnimators(benchmark::State& state)
{
    // One data object serves all the animators. Nothing sets Open or fires a trigger, so the timed
    // steps find no condition that holds.
    const auto data = AnimatorReader::Read(std::make_shared<DataNode>(DataNode().Parse(R"(
parameters: {Open: false, OpenLeft: trigger, OpenRight: trigger}
states: {Closed: {}, Opened: {}}
transitions:
- [Closed, Opened, Open, 0.25]
- [Closed, Opened, OpenLeft, 0.25]
- [Closed, Opened, OpenRight, 0.25]
)")));
    for (int i = 0; i < ANIMATOR_COUNT; ++i)
        SceneObject::Create("view")->Add<Animator>()->SetData(data);
    for (auto _ : state)
        Animator::StepAll();
    Frame::Quit();
}

static void CallIdlers(benchmark::State& state)
{
    for (int i = 0; i < ANIMATOR_COUNT; ++i)
        SceneObject::Create("idler")->Add<Idler>();
    for (auto _ : state)
        Callbacks::RunUpdate();
    Frame::Quit();
}

static const Comparison IDLE("stepping 1,000 idle animators", 15, StepIdleAnimators, CallIdlers);
