#include "combat/CombatFixture.h"
#include "combat/bullets/BulletImpact.h"
#include "engine/physics/Colliders.h"
#include "engine/physics/Hit.h"
#include "engine/scene/Scenes.h"
#include "engine/world/BulletHoles.h"
#include "engine/world/Particles.h"

#include <set>

class GeneralBulletTest : public CombatFixture
{
protected:
    /// Fires one shot without spread at the height of the chest, and gives whom it hit.
    Numbers Shoot(const std::string& weapon, TeamID team = TeamID::None, const glm::vec3& at = {0, 1.25f, 10})
    {
        Tuning(weapon).Spread = 0;
        const auto shooter = Arm(weapon, AvatarMode::FirstPerson, team);
        LookAt(at);
        shooter->TryFire();
        Pass(0.1);
        return TakeVictims();
    }

    static std::size_t HoleCount() { return Scenes::FindAll<BulletHoles>().at(0)->Holes().size(); }
};

TEST_F(GeneralBulletTest, ABulletHitsTheNearestPlayerOrEachOnceIfItPiercesButNoTeamMate)
{
    AddPlayer({0, 0, 8}, TeamID::Alpha);
    AddPlayer({0, 0, 10}, TeamID::Delta);
    EXPECT_EQ(Shoot("sexton"), Numbers{2});
    EXPECT_EQ(Out("BloodImpact"), 1);
    EXPECT_EQ(Shoot("breaker"), Numbers(8, 2));
    EXPECT_EQ(Shoot("long_night"), (Numbers{2, 3}));
    EXPECT_EQ(Shoot("long_night", TeamID::Alpha), Numbers{3});

    Tuning("sexton").Range = 7;
    EXPECT_EQ(Shoot("sexton"), Numbers());
}

TEST_F(GeneralBulletTest, AWallStopsABulletAndKeepsAHoleAndARicochetGoesOnWithWhatIsLeftOfItsRange)
{
    const glm::vec3 onTheWall{3, 1.45f, 5};
    AddWall({3.5f, 2, 10}, {1, 4, 40});
    AddPlayer({6, 0, 10});
    AddPlayer({0, 0, 10});
    EXPECT_EQ(Shoot("sexton", TeamID::None, onTheWall), Numbers());
    EXPECT_EQ(HoleCount(), 1);
    EXPECT_EQ(Shoot("long_night", TeamID::None, onTheWall), Numbers{3});

    Tuning("long_night").Range = 10;
    EXPECT_EQ(Shoot("long_night", TeamID::None, onTheWall), Numbers());
}

TEST_F(GeneralBulletTest, AnotherPlayersBulletIsOnlySeen)
{
    Arm("sexton");
    Tuning("northwind").Spread = 0;
    const auto other = AddPlayer({5, 0, 10});
    AddPlayer({4.87f, 0, 7});
    Pass(0.3);
    EXPECT_TRUE(other->WeaponShooter->TryFire());
    Pass(0.1);
    EXPECT_EQ(Out("BloodImpact"), 1);
    EXPECT_EQ(TakeVictims(), Numbers());
    EXPECT_EQ(TakeSent(), Texts());
    Pass(3);
    EXPECT_EQ(Out("Bullet") + Out("BloodImpact"), 0);
}

TEST_F(GeneralBulletTest, WhatFliesFromAWallHasItsColourButForTheSparksAndAnExplosionBlackensTheFloor)
{
    const auto impacts = BulletImpact::Instance();
    impacts->AddImpact({0, 1, 5}, {0, 0, -1}, ImpactEffect::Metal, Rgb{{1, 0, 0}});
    std::set<bool> areRed;
    for (const auto& particles : Scenes::FindAll<Particles>())
        if (particles->IsPlaying())
            areRed.insert((particles->Tint.g < 0.5f) == (particles->Light == 0));
    EXPECT_EQ(areRed, std::set{true});

    impacts->AddScorch({0, 0.5f, 5});
    EXPECT_EQ(impacts->Object().GetBelow<BulletHoles>()->Holes().size(), 0);
    EXPECT_GT(impacts->Object().Find("Scorches")->Get<BulletHoles>()->Holes().size(), 0);
    impacts->ClearHoles();
    EXPECT_EQ(impacts->Object().Find("Scorches")->Get<BulletHoles>()->Holes().size(), 0);

    const auto wall = SceneObject::Create("Wall")->Add<BoxCollider>();
    wall->Object().IsStatic = true;
    for (const bool isSeen : {true, false})
        impacts->AddImpact(Hit{.Struck = wall, .Normal{0, 0, -1}, .IsSeen = isSeen}, false);
    EXPECT_EQ(impacts->Object().GetBelow<BulletHoles>()->Holes().size(), 1);
}
