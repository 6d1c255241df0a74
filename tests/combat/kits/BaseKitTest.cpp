#include "combat/kits/BaseKit.h"

#include "combat/CombatFixture.h"
#include "combat/kits/AimingSimulation.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"

/// Counts the deploys that begin, and cools down after each.
class ProbeKit : public BaseKit
{
public:
    void Dispose() override {}

    void InitDeploy() override
    {
        ++Deploys;
        m_NextAllowedActivateTime = Time::Now + 1;
    }

    /// Aims with this, in place of what the level has.
    void AimWith(Ref<AimingSimulation> simulation) { m_AimingSimulation = simulation; }

    int Deploys = 0;

    DESCRIBE_AFTER(BaseKit, ProbeKit)
};
COMPONENT(ProbeKit)

/// Leaves it to the test what it aims at.
class ProbeSimulation : public AimingSimulation
{
public:
    DESCRIBE_AFTER(AimingSimulation, ProbeSimulation)
};
COMPONENT(ProbeSimulation)

using BaseKitTest = CombatFixture;

TEST_F(BaseKitTest, ADeployIsRefusedForTheFirstReasonThatHolds)
{
    Arm("sexton");
    const auto record = GameDataManager::Kits.At("standard_decoy");
    const auto kit = SceneObject::Create("Kit")->Add<ProbeKit>();
    const auto simulation = SceneObject::Create("Aim")->Add<ProbeSimulation>();
    m_Match->MatchStateMachine.SetState(MatchState::Warmup);
    InputManager::Instance()->SetInputEnabled(false);

    const std::pair<std::string, std::function<void()>> reasonsAndCures[] = {
        {"Cannot activate this quickitem as it is not initialized.", [&] { kit->Initialize(m_Me, record); }},
        {"Cannot emmit any more kits until respawn.", [&] { m_Me->Kit()->Id = record->Id; }},
        {"Cannot deploy during warmup.", [&] { m_Match->MatchStateMachine.SetState(MatchState::Training); }},
        {"Input not enabled", [] { InputManager::Instance()->SetInputEnabled(true); }},
        {"Not aiming", [&] { kit->AimWith(simulation), simulation->StartAiming(*record, {}, {}); }},
        {"Aiming target not valid", [&] { simulation->IsTargetValid = true, kit->TryDeploy(); }},
        {"Kit still cooling down", [] { Pass(1.1); }}};
    for (const auto& [reason, cure] : reasonsAndCures)
    {
        EXPECT_FALSE(kit->TryDeploy());
        EXPECT_EQ(std::exchange(m_Log, {}).back().Text, reason);
        cure();
    }
    EXPECT_TRUE(kit->TryDeploy());
    EXPECT_EQ(kit->Deploys, 2);
}
