#include "combat/kits/KitManager.h"

#include "combat/CombatFixture.h"
#include "engine/scene/ComponentClass.h"

/// Counts how often it has gone off, and remembers by whom.
class ProbeDeployable : public BaseDeployable
{
public:
    void OnTriggeredBy(BaseAvatar& avatar) override { TriggeredBy = avatar.PhotonNumber(); }
    void Trigger() override { ++Triggers; }

    int TriggeredBy = 0;
    int Triggers = 0;

    DESCRIBE_AFTER(BaseDeployable, ProbeDeployable)
};
COMPONENT(ProbeDeployable)

class KitManagerTest : public CombatFixture
{
protected:
    KitManagerTest()
    {
        Arm("sexton");
        Pass(5); // until all that came from the game's pools for a moment is back
        UseOnlyPool("Probe", "ProbeDeployable: {}");
        for (const auto& [id, kit] : GameDataManager::Kits)
            kit->Prefab = "Probe";
    }

    KitManager& m_Kits = m_Match->KitManager();
};

TEST_F(KitManagerTest, TheLocalPlayersKitWaitsForItsIdAndCountsUntilHeRespawns)
{
    m_Me->Kit()->Id = "standard_decoy";
    const auto placed = m_Kits.DeployLocalKit(1, "standard_decoy", {1, 0, 2}, {0, 90, 0}, 0);
    EXPECT_EQ(TakeSent(), (Texts{"Emitted", "Deployed 0"}));
    EXPECT_NEAR(placed->Object().Forward().x, 1, 1e-5);
    EXPECT_FALSE(m_Kits.CanCreateLocalDeployable());
    m_Kits.OnLocalKitEmitted(7);
    EXPECT_EQ(m_Kits.GetDeployable(7), placed);
    EXPECT_TRUE(m_Kits.CanCreateLocalDeployable() && m_Kits.CanEmitKit());

    m_Kits.DeployLocalKit(1, "standard_ied", {}, {}, 0);
    EXPECT_EQ(TakeSent(), Texts{"Emitted"});
    EXPECT_FALSE(m_Kits.CanEmitKit());
    m_Kits.ResetEmissions();
    EXPECT_TRUE(m_Kits.CanEmitKit());
}

TEST_F(KitManagerTest, TheRoomArmsTriggersAndRemovesAKitByItsId)
{
    const auto kit = m_Kits.OnRemoteKitEmitted(2, "standard_ied", {}, {}, 7).As<ProbeDeployable>();
    EXPECT_FALSE(kit->IsActive);
    m_Kits.ActivateKit(7);
    EXPECT_TRUE(kit->IsActive);
    m_Kits.OnKitTriggered(1, 7);
    m_Kits.OnKitTriggered(9, 7);
    EXPECT_EQ(kit->TriggeredBy, 1);
    EXPECT_EQ(kit->Triggers, 2);

    m_Kits.RemoveDeployables({8, 7, 7});
    EXPECT_EQ(Out("Probe"), 0);
    EXPECT_FALSE(kit->IsActive || kit->Id != 0);
}

TEST_F(KitManagerTest, EventsThatDontFitCostALineAndLeaveNothingBehind)
{
    EXPECT_FALSE(m_Kits.OnRemoteKitEmitted(2, "anvil", {}, {}, 6));
    m_Kits.OnLocalKitEmitted(6);
    m_Kits.ActivateKit(6);
    m_Kits.OnKitTriggered(1, 6);
    m_Kits.OnRemoteKitEmitted(2, "standard_ied", {}, {}, 7);
    const auto newer = m_Kits.OnRemoteKitEmitted(2, "standard_ied", {}, {}, 7);
    EXPECT_EQ(TakeLog(LogType::Error).size(), 5);
    EXPECT_EQ(m_Kits.GetDeployable(7), newer);
    m_Kits.DisposeAllDeployables();
    EXPECT_EQ(Out("Probe"), 0);
}
