#include "avatar/input/InputManager.h"
#include "combat/kits/KitManager.h"
#include "combat/objectives/DropZone.h"
#include "combat/objectives/FuelContainer.h"
#include "combat/props/DoorTrigger.h"
#include "combat/props/ExplosiveGas.h"
#include "combat/props/HitTarget.h"
#include "combat/props/PropManager.h"
#include "engine/physics/Physics.h"
#include "match/ScriptedMatch.h"

/// Meets the props where the maps have them.
class MapPropsTest : public ScriptedMatch
{
protected:
    void Enter(const std::string& map, GameMode mode)
    {
        Load(mode, RoomType::Matchmaking, map);
        m_Room->Loadout.Kit = PhotonKit{"standard_decoy"};
        m_Room->Join(ME);
        m_Room->WarmUp();
        Spawn(ME);
        m_Room->Play(mode);
        Play(0.2);
    }

    void StandAt(const glm::vec3& place, float yaw)
    {
        Match().MyAvatar->TeleportPlayer(place, static_cast<uint8_t>(yaw / 360 * 256), true);
        Play(0.6);
    }

    static PropManager& Props() { return Match().PropManager(); }
};

TEST_F(MapPropsTest, TheTrainingGroundsPropsAreTheCataloguesAndItsDoorsLetThrough)
{
    Enter("training_ground", GameMode::Mayhem);
    for (const auto& prop : GameDataManager::Maps.At("training_ground")->Props)
        EXPECT_TRUE(Props().TryGetProp(prop->Id)) << prop->Id;

    const auto door = Props().GetProps<DoorTrigger>().at(0);
    const auto isShut = [] { return Physics::Linecast({-8, 1, 10.3f}, {-10, 1, 10.3f}).has_value(); };
    door->Lock();
    StandAt({-6.5f, 0, 10}, 270);
    EXPECT_TRUE(isShut());
    StandAt({-2, 0, 11}, 280);
    door->Unlock();
    Photograph("door");
    StandAt({-6.5f, 0, 10}, 270);
    Play(3);
    EXPECT_FALSE(isShut());
    StandAt({0, 0, 24}, 290);
    Play(2.5);
    EXPECT_TRUE(isShut());
    StandAt({1, 0, 22}, 280);
    Photograph("ladder");
    StandAt({0, 0, 30}, 80);
    Photograph("infector");
    StandAt({-15, 0, 20}, 90);
    Photograph("spawners");

    const auto target = Props().GetProps<HitTarget>().at(0);
    const auto stands = [] { return Physics::Linecast({13, 1.2f, -4}, {13, 1.2f, -2}).has_value(); };
    EXPECT_TRUE(stands());
    target->Activate(false);
    EXPECT_FALSE(stands());
    StandAt({17, 0, -5}, 0);
    Props().GetProps<ExplosiveGas>().at(0)->BeDestroyed();
    Play(0.4);
    Photograph("range");
}

TEST_F(MapPropsTest, ARodGoesFromItsContainerToTheGenerator)
{
    Enter("harbour", GameMode::Scavenge);
    Props().OnPropEmitted(1, "fuel_container", {-4, 0, -24}, {});
    const auto container = Props().TryGetProp<FuelContainer>(1);
    StandAt({-4, 0, -26}, 0);
    EXPECT_EQ(Match().MyAvatar->NearbyFuelContainer(), container);

    const auto rod = container->Object().Find("Rod");
    container->OnStateChanged(FuelContainerState::Extracting, 4000);
    Play(2);
    container->OnStateChanged(FuelContainerState::Jammed, 2000);
    Play(1);
    EXPECT_TRUE(FuelContainer::JAMMED);
    EXPECT_NEAR(rod->LocalPosition.y, 0.35f, 0.05f);
    container->OnStateChanged(FuelContainerState::Extracting, 2000);
    Play(1);
    EXPECT_NEAR(rod->LocalPosition.y, 0.52f, 0.05f);

    const auto zone = Props().GetProps<DropZone>().at(0);
    StandAt({-4, 0, -20}, 0);
    EXPECT_EQ(Match().MyAvatar->NearbyDropZone(), zone);
    EXPECT_FALSE(Match().MyAvatar->NearbyFuelContainer());
    zone->OnFuelRodDeposit();
    EXPECT_EQ(zone->State, DropZone::GeneratorState::Activated);
    Play(2);
    StandAt({-3, 0, -14.5f}, 185);
    Photograph("generator");
    zone->Reset();
    Play(0.1);
    EXPECT_FALSE(zone->Object().Find("Current")->IsActiveSelf());
}

TEST_F(MapPropsTest, EveryKitIsArmedAndTakenAway)
{
    Enter("training_ground", GameMode::Mayhem);
    StandAt({0, 0, -14}, 0);
    auto& kits = Match().KitManager();
    std::vector<int32_t> ids;
    for (const auto& [id, kit] : GameDataManager::Kits)
    {
        const glm::vec3 place{-3 + 1.6f * static_cast<float>(ids.size()), 0.03f, ids.size() == 1 ? -5 : -9.5f};
        ids.push_back(static_cast<int32_t>(ids.size()) + 1);
        kits.OnRemoteKitEmitted(2, id, place, {}, ids.back())->Deploy(place, {0, 180, 0});
        kits.ActivateKit(ids.back());
    }
    Avatar(ME).ToggleKit(true);
    InputManager::Instance()->ResetRotation(-20, 26);
    Play(1.2);
    Photograph("kits");
    EXPECT_EQ(kits.GetActive<BaseDeployable>().size(), ids.size());
    kits.RemoveDeployables(ids);
    EXPECT_TRUE(kits.GetActive<BaseDeployable>().empty());
}
