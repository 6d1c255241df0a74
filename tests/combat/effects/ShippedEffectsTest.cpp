#include "combat/CombatFixture.h"
#include "combat/effects/Effects.h"
#include "combat/effects/MoveTrailrendererObject.h"
#include "engine/scene/Template.h"
#include "engine/world/LineRenderer.h"

using ShippedEffectsTest = CombatFixture;

TEST_F(ShippedEffectsTest, EachWayOfEndingGivesAnEffectBackOnceItHasPlayedAtEveryUse)
{
    for (const auto* pool : {"ExplosionPfx", "PickupSparkle", "TeleporterTrigger"})
        for (int use = 0; use < 2; ++use)
        {
            Effects::Show(pool, {});
            Pass(0.35);
            EXPECT_EQ(Out(pool), 1) << pool;
            Pass(3);
            EXPECT_EQ(Out(pool), 0) << pool;
        }
}

TEST_F(ShippedEffectsTest, AFadingLineSpansItsShotAndThenGoes)
{
    const auto line = Resources::Load<Template>("effects/FadingLine")->Instantiate();
    line->Get<MoveTrailrendererObject>()->MoveTrail({0, 0, 9}, {0, 1, 0});
    RunFrames(2);
    EXPECT_EQ(line->Get<LineRenderer>()->Points, (std::vector<glm::vec3>{{0, 1, 0}, {0, 0, 9}}));
    Pass(0.2);
    EXPECT_FALSE(line);
}
