#include "combat/animation/AttackSpeedAnimBehaviour.h"
#include "combat/animation/ExtractingFuelAnimBehaviour.h"
#include "combat/animation/ReloadAnimBehaviour.h"
#include "combat/effects/SmokeTrail.h"
#include "engine/animation/Animator.h"
#include "engine/scene/SceneFixture.h"
#include "engine/scene/Template.h"
#include "engine/world/LineRenderer.h"

class EffectsTest : public SceneFixture
{
protected:
    Ref<SceneObject> Make(const std::string& components) const
    {
        Write("templates/Thing.yaml", "{name: Thing, components: {" + components + "}}");
        return Resources::Load<Template>("Thing")->Instantiate();
    }
};

TEST_F(EffectsTest, ARibbonOfSmokeKeepsItsLengthFadesAndBeginsAnew)
{
    const auto thing =
        Make("LineRenderer: {}, SmokeTrail: {maxNumberOfPoints: 10, updateFrequency: 0.1, constantForce: [0, 1, 0]}");
    const auto smoke = thing->Get<SmokeTrail>();
    const auto& points = thing->Get<LineRenderer>()->Points;
    RunFrames(200);
    EXPECT_NEAR(points.size(), 9.5, 0.5);
    EXPECT_NEAR(points.back().y, 0.8, 0.25);

    smoke->SetEmit(false);
    RunFrames(20);
    smoke->SetEmit(true);
    EXPECT_EQ(points.size(), 2);
    smoke->SetEmit(false);
    RunFrames(61);
    EXPECT_TRUE(points.empty());
}

TEST_F(EffectsTest, AThingPulsesBetweenItsLeastAndGreatestSize)
{
    const auto thing = Make("PingPongScale: {targets: [.], minimumScaleVariability: 0, maximumScaleVariability: 0}");
    for (const float size : {1.0f, 1.5f, 1.0f, 0.5f, 1.0f})
    {
        RunFrames(30);
        EXPECT_NEAR(thing->LocalScale.y, size, 0.01);
    }
}

TEST_F(EffectsTest, StatesAreFittedToTheTimesOfWeaponsAndContainersButNeverFrozen)
{
    Write("animators/Timed.yaml", "parameters: {ReloadSpeed: 1, AttackSpeed: 1}\n"
                                  "states:\n"
                                  "  Idle: {behaviours: {IdleAnimBehaviour: {}}}\n"
                                  "  Reload: {length: 2, behaviours: {ReloadAnimBehaviour: {}}}\n"
                                  "  Attack: {length: 2, behaviours: {AttackSpeedAnimBehaviour: {}}}\n"
                                  "  Extract: {length: 3, behaviours: {ExtractingFuelAnimBehaviour: {}}}\n");
    const auto animator = Make("Animator: {data: Timed}")->Get<Animator>();
    animator->Play("Reload");
    EXPECT_EQ(TakeLog(LogType::Error).size(), 1);
    for (const auto& [seconds, reload, attack] : {std::tuple(4.0f, 0.5f, 1.0f), {1, 2, 2}, {0, 1, 1}})
    {
        animator->Behaviour<ReloadAnimBehaviour>()->SetReloadSpeed(seconds);
        animator->Behaviour<AttackSpeedAnimBehaviour>()->SetHitSpeed(seconds);
        animator->Play("Reload");
        animator->Play("Attack");
        EXPECT_EQ(animator->Get("ReloadSpeed"), reload);
        EXPECT_EQ(animator->Get("AttackSpeed"), attack);
    }

    const auto extraction = animator->Behaviour<ExtractingFuelAnimBehaviour>();
    extraction->SetExtractionLength(12);
    animator->Play("Extract");
    extraction->SetJammed(true);
    EXPECT_EQ(animator->Speed, 0);
    extraction->SetJammed(false);
    EXPECT_EQ(animator->Speed, 0.25f);
    animator->Play("Idle");
    EXPECT_EQ(animator->Speed, 1);
}
