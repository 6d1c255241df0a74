#include "combat/CombatFixture.h"
#include "combat/bullets/Targets.h"
#include "combat/deployables/StandardForcefield.h"
#include "combat/kits/AimingSimulation.h"
#include "combat/kits/BaseKit.h"
#include "combat/kits/KitManager.h"
#include "engine/physics/Physics.h"

/// Takes the game's own kits from the hand to their end.
class KitsInPlayTest : public CombatFixture
{
protected:
    static constexpr int32_t ID = 7;

    KitsInPlayTest() { Frame::Add(FrameStep::Physics, Physics::Step); }

    void Hold(const std::string& kit, const glm::vec3& aim)
    {
        auto loadout = LoadoutWith("northwind");
        loadout.Kit = PhotonKit{kit};
        Arm(loadout, AvatarMode::FirstPerson);
        m_Me->ToggleKit(true);
        LookAt(aim);
        Pass(0.5);
        TakeSent();
    }

    /// Throws a kit towards a point, and gives the way from its mark to where it lands.
    glm::vec3 Throw(const std::string& kit, const glm::vec3& aim)
    {
        Hold(kit, aim);
        Pass(0.5);
        const auto marked = Scenes::Find("/Resources/QuickItems/ThrowSimulation/Impact")->Position();
        EXPECT_TRUE(m_Me->BaseKit->TryDeploy());
        Pass(4);
        Kits().OnLocalKitEmitted(ID);
        const auto place = Kits().GetDeployable(ID)->Object().Position();
        Kits().RemoveDeployables({ID});
        return place - marked;
    }

    KitManager& Kits() const { return m_Match->KitManager(); }
};

TEST_F(KitsInPlayTest, AChargeIsReportedOnceItHasLandedAndHasItsId)
{
    Hold("standard_ied", {0, 1.6f, 10});
    ASSERT_TRUE(m_Me->BaseKit->TryDeploy());
    Pass(2);
    EXPECT_EQ(TakeSent(), Texts{"Emitted"});
    EXPECT_FALSE(m_Me->BaseKit->IsEquipped);

    Kits().OnLocalKitEmitted(ID);
    EXPECT_EQ(TakeSent(), Texts{"Deployed 7"});
    const auto& charge = Kits().GetDeployable(ID)->Object();
    EXPECT_NEAR(charge.Up().y, 1, 0.01);
    EXPECT_NEAR(charge.Position().y, 0, 0.1);
}

TEST_F(KitsInPlayTest, AThrowLandsAtItsMark)
{
    for (const auto* kit : {"standard_ied", "standard_incendiary"})
        for (const float height : {0.0f, 1.6f, 8.0f, 40.0f}) // the third goes furthest, the last nearly straight up
            EXPECT_LT(glm::length(Throw(kit, {0, height, 10})), 0.3f) << kit << height;
}

TEST_F(KitsInPlayTest, AThrowAlongAWallMeetsItAtTheMark)
{
    AddWall({0.92f, 2, 0}, {1, 4, 40});
    for (const auto* kit : {"standard_ied", "standard_incendiary"})
        for (const float aside : {0.3f, 1.0f})
            EXPECT_NEAR(Throw(kit, {aside, 1.2f, 10}).z, 0, 0.4f) << kit << aside;
}

TEST_F(KitsInPlayTest, AThrowThatGrazesTheCeilingMeetsItAtTheMark)
{
    AddWall({0, 2.6f, 0}, {10, 0.2f, 40});
    for (const float height : {4.0f, 4.2f})
        EXPECT_LT(glm::length(Throw("standard_ied", {0, height, 6})), 1) << height;
}

TEST_F(KitsInPlayTest, AKitThatTheRoomDidNotTakeIsGoneInTheNextLife)
{
    Hold("standard_ied", {0, 0, 5});
    ASSERT_TRUE(m_Me->BaseKit->TryDeploy());
    Pass(2);
    EXPECT_EQ(Out("StandardIed"), 1);
    Arm("northwind");
    EXPECT_EQ(Out("StandardIed"), 0);
}

TEST_F(KitsInPlayTest, APadStandsOnlyOnLevelGroundAndTakesItsOwnerBack)
{
    AddWall({3, 2, 0}, {1, 4, 4});
    Hold("standard_teleport", {3, 1.6f, 0});
    EXPECT_FALSE(m_Me->BaseKit->TryDeploy());

    LookAt({0, 0, 2.5f});
    Pass(0.1);
    ASSERT_TRUE(m_Me->BaseKit->TryDeploy());
    LookAt({0, 6, 6}); // while it leaves his hand
    Pass(1);
    EXPECT_EQ(Out("StandardTeleportDummy"), 0);
    Kits().OnLocalKitEmitted(ID);
    Kits().ActivateKit(ID);
    EXPECT_TRUE(m_Me->ActiveTeleporter);

    m_Me->IsDead = true;
    Kits().GetDeployable(ID)->OnTriggeredBy(*m_Me);
    EXPECT_NEAR(m_Me->Feet->Position().z, 0, 0.2f);
    m_Me->IsDead = false;
    Kits().OnKitTriggered(1, ID);
    Pass(0.1);
    EXPECT_NEAR(m_Me->Feet->Position().z, 2.5f, 0.2f);
    EXPECT_GT(m_Me->Feet->Forward().z, 0.9f);
    EXPECT_FALSE(m_Me->ActiveTeleporter);
    EXPECT_EQ(Out("TeleportGlow"), 0);
}

TEST_F(KitsInPlayTest, APadThatIsTakenAwayUnusedIsOfferedNoLonger)
{
    Hold("standard_teleport", {0, 0, 2.5f});
    ASSERT_TRUE(m_Me->BaseKit->TryDeploy());
    Pass(1);
    Kits().OnLocalKitEmitted(ID);

    bool isOffered = true;
    const auto listener = AimingSimulation::OnDeployOffered.Add([&](bool is) { isOffered = is; });
    Kits().RemoveDeployables({ID});
    AimingSimulation::OnDeployOffered.Remove(listener);
    EXPECT_FALSE(isOffered || m_Me->ActiveTeleporter);
}

TEST_F(KitsInPlayTest, OnlyTheArmedForcefieldOfAStrangerBlocks)
{
    using enum TeamID;
    const auto isBlocked = [] { return Physics::Linecast({0, 1.5f, 1}, {0, 1.5f, 6}, Targets::WALLS).has_value(); };
    for (const auto& [mine, his, isMine] :
         {std::tuple(Infected, Alpha, false), {Infected, Infected, false}, {None, None, false}, {None, None, true}})
    {
        Arm("northwind", AvatarMode::FirstPerson, mine);
        const uint8_t owner = isMine ? 1 : AddPlayer({9, 0, 9}, his)->PhotonNumber();
        Kits().OnRemoteKitEmitted(owner, "standard_forcefield", {0, 0, 4}, {}, ID);
        EXPECT_FALSE(isBlocked());
        EXPECT_TRUE(Kits().GetActiveForcefields().empty());
        Kits().ActivateKit(ID);
        EXPECT_EQ(isBlocked(), !isMine && (mine != his || mine == None));
        EXPECT_EQ(Kits().GetActiveForcefields().size(), 1u);
        Kits().RemoveDeployables({ID});
    }
}

TEST_F(KitsInPlayTest, AFireThatIsThrownAtAWallBurnsBelowIt)
{
    AddWall({0, 5, 6.5f}, {20, 10, 1});
    Hold("standard_incendiary", {0, 4.5f, 6});
    ASSERT_TRUE(m_Me->BaseKit->TryDeploy());
    Pass(3);
    Kits().OnLocalKitEmitted(ID);
    EXPECT_NEAR(Kits().GetDeployable(ID)->Object().Position().y, 0, 0.1f);
}
