#include "avatar/AvatarFixture.h"
#include "avatar/body/CharacterLimb.h"
#include "avatar/body/FPSHands.h"
#include "avatar/body/MecanimController.h"
#include "avatar/body/Ragdoll.h"
#include "engine/physics/RigidBody.h"
#include "engine/posing/Rig.h"

static PhotonLoadout InfectedLoadout(const std::string& id)
{
    const bool isPlayed = id == "infected_idd_soldier";
    return (isPlayed ? GameDataManager::GetSurvivorInfectedLoadout() : GameDataManager::GetAiInfectedLoadout(id))
        ->GetPhotonLoadout();
}

using CharactersTest = AvatarFixture;

TEST_F(CharactersTest, EachCanBeHitAttacksAndLeavesRemainsThatGoBackToTheirPools)
{
    for (const auto& [id, character] : GameDataManager::Characters)
    {
        SCOPED_TRACE(id);
        const bool isInfected = id.starts_with("infected");
        const auto loadout = isInfected ? InfectedLoadout(id) : LoadoutWith("saber", id);
        const auto other = AddPlayer({0, 0, 5}, TeamID::None, loadout);
        EXPECT_EQ(other->MecanimController->Limbs().size(), ENUM_ENTRIES<BodyPart>.size());
        const glm::vec3 head = other->GetLimb(BodyPart::Head)->Object().Get<Collider>()->WorldBounds().Centre();
        const auto hit =
            Physics::Linecast({head.x, head.y, 2}, head, LayerUtil::CreateLayerMask({Layers::RemotePlayer}));
        ASSERT_TRUE(hit);
        EXPECT_EQ(hit->Struck->Object().Get<CharacterLimb>()->Avatar, other);

        other->Fire();
        RunFrames(3);
        EXPECT_TRUE(other->MecanimController->Object().Get<Rig>()->Action);
        EXPECT_TRUE(other->CreateRagdoll({}, BodyPart::Head) && other->CreateExplodable({}));
        m_Match->DisposeAvatar(other->PhotonNumber());
        if (character->AppearsInInventory || id == "infected_idd_soldier")
        {
            EXPECT_TRUE(Arm(loadout, AvatarMode::FirstPerson) && m_Me->FPSHands);
        }
    }
    m_Match->MatchStateMachine.ExitState(); // the end of the match cuts the time short for which bodies lie
    RunFrames(30, 0.33);
    for (const auto& [id, character] : GameDataManager::Characters)
        EXPECT_EQ(Out(*character->Prefab + "Ragdoll") + Out(*character->Prefab + "Explodable"), 0) << id;
}

TEST_F(CharactersTest, ABodyFallsInOnePieceComesToRestAndStandsAgainInItsPool)
{
    const auto other = AddPlayer({0, 0, 5});
    for (int life = 0; life < 2; ++life)
    {
        const auto body = other->CreateRagdoll({0, 0, 10}, BodyPart::Head);
        EXPECT_LT(glm::distance(body->Head->Position(), other->GetLimb(BodyPart::Head)->Object().Position()), 1e-3f);
        Pass(6);
        for (const auto& limb : body->Object().GetAllBelow<RigidBody>())
        {
            const glm::vec3 place = limb->Object().Position();
            EXPECT_TRUE(place.y > -0.05f && place.y < 0.55f) << limb->Object().Name << " at " << place.y;
            EXPECT_LT(glm::distance(place, body->Body->Position()), 0.75f) << limb->Object().Name;
            EXPECT_LT(glm::length(limb->Velocity), 0.2f) << limb->Object().Name;
        }
        EXPECT_GT(body->Head->Position().z, 5.3f);
        RunFrames(40, 0.3);
        EXPECT_EQ(Out("RangerRagdoll"), 0);
        EXPECT_NEAR(body->Head->LocalPosition.y, 1.53, 1e-3);
    }
}

TEST_F(CharactersTest, AShotIsAPulseButAMachineGunRattlesOn)
{
    for (const std::string weapon : {"northwind", "rockslide"})
    {
        const auto other = AddPlayer({0, 0, 5}, TeamID::None, LoadoutWith(weapon));
        const auto animator = other->MecanimController->BodyAnimator();
        other->Fire();
        other->ReceivedDamage(0, 1);
        RunFrames(1);
        EXPECT_TRUE(animator->Get("IsShooting") && animator->Get("HitType") > 0);
        RunFrames(1);
        EXPECT_EQ(animator->Get("IsShooting"), weapon == "rockslide");
        EXPECT_EQ(animator->Get("HitType"), 0);
    }
}
