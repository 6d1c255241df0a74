#include "combat/props/HitTarget.h"
#include "engine/ui/Image.h"
#include "hud/HudFixture.h"
#include "hud/labels/LabelDisplayUIItem.h"
#include "hud/labels/PlayerLabelUIViewController.h"

using PlayerLabelTest = HudFixture;

TEST_F(PlayerLabelTest, LivingFriendsInSightHaveTheirNamesOverThemAndAPropItsHealth)
{
    StartMatch(GameMode::TeamDeathmatch, {TeamID::Alpha, TeamID::Alpha, TeamID::Delta});
    const auto labels = Part("PlayerLabel/View");
    ASSERT_EQ(labels->Children().size(), 1u);
    const auto isNamed = [&] { return labels->Find("PlayerLabel(Player2)/Stack/Name")->IsActiveInHierarchy(); };
    SpawnAt(2, {1, 4}, TeamID::Alpha);
    EXPECT_TRUE(isNamed());
    SpawnAt(2, {0, -3}, TeamID::Alpha);
    EXPECT_FALSE(isNamed()) << "behind the camera";
    m_Room->Spawn(2, Seen({0, -6, 6}), TeamID::Alpha);
    Play(0.3);
    EXPECT_FALSE(isNamed()) << "below the ground";

    m_Room->Kill(2, 3);
    EXPECT_TRUE(labels->Children().empty());
    SpawnAt(2, {1, 4}, TeamID::Alpha);
    EXPECT_TRUE(isNamed());
    m_Room->Leave(2);
    EXPECT_TRUE(labels->Children().empty());

    const auto target = AddProp<HitTarget>(7000, "hit_target", {-1, 5});
    target->Activate(true);
    PlayerLabelUIViewController::Instance()->CreatePropLabel(*target);
    m_Room->Tell(RoomMessage<&Events::OnPropDamaged>(target->Id, 50));
    Play(1);
    const auto bar = labels->Find("PropLabel(hit_target)/Stack/Health/Left");
    EXPECT_TRUE(bar->IsActiveInHierarchy());
    EXPECT_NEAR(bar->Get<Image>()->Fill(), 2 / 3.0f, 0.01f);
}

using LabelDisplayTest = SceneFixture;

TEST_F(LabelDisplayTest, ALabelGivesWayToTheNextAndGoesAfterItsTime)
{
    const auto display = SceneObject::Create("Display")->Add<LabelDisplayUIItem>();
    const auto first = SceneObject::Create("First");
    const auto second = SceneObject::Create("Second");
    display->StartShowLabel(first, 10);
    display->StartShowLabel(second, 0);
    EXPECT_FALSE(first->IsActiveSelf());
    EXPECT_TRUE(second->IsActiveSelf());
    RunFrames(1);
    EXPECT_FALSE(second->IsActiveSelf());
}
