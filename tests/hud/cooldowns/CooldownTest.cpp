#include "engine/ui/Image.h"
#include "hud/HudFixture.h"
#include "hud/cooldowns/CooldownUIItem.h"

using CooldownTest = HudFixture;

TEST_F(CooldownTest, EachPowerUpHasOneRingThatEmptiesAlsoWhileTheHudIsHidden)
{
    StartMatch(GameMode::Mayhem, {TeamID::None, TeamID::None});
    const auto shown = [] { return ShownIn<CooldownUIItem>("Cooldown"); };
    UIEventManager::OnPowerupReceived({2, PowerupType::Speed, 4});
    UIEventManager::OnPowerupReceived({ME, PowerupType::Speed, 0});
    EXPECT_TRUE(shown().empty());

    UIEventManager::OnPowerupReceived({ME, PowerupType::Speed, 1});
    UIEventManager::OnPowerupReceived({ME, PowerupType::Damage, 4});
    EXPECT_EQ(shown().size(), 2u);
    HUDStateController::Instance()->SetOverrideState(HUDState::Pause);
    Play(2);
    HUDStateController::Instance()->ResumeState();
    ASSERT_EQ(shown().size(), 1u);
    EXPECT_NEAR(shown()[0]->Object().Find("Ring")->Get<Image>()->Fill(), 0.5f, 0.03f);

    UIEventManager::OnPowerupReceived({ME, PowerupType::Damage, 4}); // a free item stands before its own
    EXPECT_EQ(shown().size(), 1u);
    m_Room->Kill(ME, 2);
    Spawn(ME);
    EXPECT_TRUE(shown().empty());
    EXPECT_EQ(Part("Cooldown/View")->Children().size(), 2u);
}
