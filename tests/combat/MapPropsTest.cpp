#include "avatar/input/InputManager.h"
#include "combat/deployables/StandardForcefield.h"
#include "combat/kits/BaseKit.h"
#include "combat/kits/KitManager.h"
#include "combat/objectives/DropZone.h"
#include "combat/objectives/FuelContainer.h"
#include "combat/props/DoorTrigger.h"
#include "combat/props/ExplosiveGas.h"
#include "combat/props/HitTarget.h"
#include "combat/props/PropManager.h"
#include "engine/physics/Physics.h"
#include "engine/world/ModelRenderer.h"
#include "hud/objectives/ObjectiveMarkerUIViewController.h"
#include "match/ScriptedMatch.h"

/// Meets the props where the maps have them.
class MapPropsTest : public ScriptedMatch
{
protected:
    void Enter(const std::string& map, GameMode mode)
    {
        Load(mode, RoomType::Matchmaking, map);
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
    static glm::vec3 Feet() { return Match().MyAvatar->Feet->Position(); }
    static SceneObject& OnMap(std::string_view path) { return *Match().Map->Object().Find(path); }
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
    StandAt({-6.5f, 0, 10}, 270);
    Play(3);
    EXPECT_FALSE(isShut());
    StandAt({0, 0, 24}, 290);
    Play(2.5);
    EXPECT_TRUE(isShut());
    m_Room->Join(2);
    m_Room->Spawn(2, {-11, 0, 10});
    Play(1.5);
    EXPECT_FALSE(isShut()) << "for another player";

    const auto target = Props().GetProps<HitTarget>().at(0);
    const auto stands = [] { return Physics::Linecast({13, 1.2f, -4}, {13, 1.2f, -2}).has_value(); };
    EXPECT_TRUE(stands());
    target->Activate(false);
    EXPECT_FALSE(stands());
    StandAt({20, 0, 7}, 15);
    const auto gas = Props().GetProps<ExplosiveGas>().at(0);
    gas->BeDestroyed();
    Props().OnPropsRemoved({gas->Id});
    Play(0.5);
    Photograph("fragments");
    StandAt({-3, 0, -27}, 260);
    InputManager::Instance()->ResetRotation(260, -25);
    Play(0.5);
    Photograph("ship");
}

TEST_F(MapPropsTest, ARodGoesFromItsContainerToTheGenerator)
{
    Enter("harbour", GameMode::Scavenge);
    Props().OnPropEmitted(1, "fuel_container", {-4, 0, -24}, {});
    const auto container = Props().TryGetProp<FuelContainer>(1);
    StandAt({-4, 0, -26}, 0);
    EXPECT_EQ(Match().MyAvatar->NearbyFuelContainer(), container);

    const auto rod = container->Object().Find("Rod");
    const auto expectOut = [&](float seconds) { // of the 15 that its whole way of 0.7 m takes
        EXPECT_NEAR(rod->LocalPosition.y, seconds / 15 * 0.7f, 0.02f);
    };
    container->OnStateChanged(FuelContainerState::Extracting, 15000);
    Play(3);
    expectOut(3);
    container->OnStateChanged(FuelContainerState::Jammed, 14000);
    Play(1);
    EXPECT_TRUE(FuelContainer::JAMMED);
    expectOut(1);
    container->OnStateChanged(FuelContainerState::Extracting, 14000);
    Play(1);
    expectOut(2);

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

    // The summary still finds the jam when the containers are gone; the next mission doesn't.
    Props().DisposeDynamicProps();
    EXPECT_TRUE(FuelContainer::JAMMED);
    Props().OnPropEmitted(2, "fuel_container", {-4, 0, -24}, {});
    EXPECT_FALSE(FuelContainer::JAMMED);
}

TEST_F(MapPropsTest, TheRefineryLiftsKillsAndFollowsTheWaves)
{
    Enter("refinery", GameMode::Mayhem);
    const auto startWave = [&](int32_t index) { m_Room->Tell(RoomMessage<&Events::OnWaveStarted>({index})); };
    const auto countMarkers = [] {
        return ObjectiveMarkerUIViewController::Instance()->Object().GetAllBelow<ObjectiveUIItem>().size();
    };
    EXPECT_EQ(countMarkers(), 0u) << "the generator is no objective here";
    startWave(2);
    StandAt({13, 0, -8}, 0);
    Play(4);
    EXPECT_EQ(countMarkers(), 1u);
    EXPECT_FALSE(OnMap("Alarm/Light").IsActiveSelf());
    startWave(6); // as for one who comes too late for the fifth
    EXPECT_TRUE(OnMap("Alarm/Light").IsActiveSelf());
    StandAt({13.5f, 0, -9.5f}, 335);
    Photograph("vent");
    startWave(3);
    EXPECT_EQ(countMarkers(), 0u);
    EXPECT_FALSE(OnMap("SupplyFlare/Flare").IsActiveSelf());

    for (const auto* path : {"SteamVent/Posts", "Sludge"})
    {
        const auto model = OnMap(path).Get<ModelRenderer>();
        const auto offset = model->PatternOffset;
        Play(0.2);
        EXPECT_NE(model->PatternOffset, offset) << path;
    }

    StandAt({11.5f, 0, -4}, 0);
    InputFeed::PressKey(Key::W);
    Until("the catwalk", [] { return Feet().z > 1.5f; });
    InputFeed::ReleaseKey(Key::W);
    Play(0.5);
    EXPECT_NEAR(Feet().y, 2.6f, 0.1f);

    for (int life = 0; life < 2; ++life)
    {
        StandAt({16, 2.6f, 2}, 180);
        InputManager::Instance()->ResetRotation(180, 25);
        Play(0.3);
        if (life == 0)
            Photograph("vat");
        m_Room->Sent.clear();
        Hold(Key::W, 0.8);
        Play(0.5);
        ASSERT_EQ(m_Room->Sent.size(), 1u);
        EXPECT_EQ(m_Room->Sent[0].Code, RoomMessage<&IGameRoom::SendPlayerSuicide>::CODE);
        m_Room->Kill(ME, 0, PlayerDeathType::Falling);
        Play(0.2);
        Spawn(ME);
        Play(0.2);
    }
}

TEST_F(MapPropsTest, EveryKitIsHeldArmedAndTakenAway)
{
    Enter("training_ground", GameMode::Mayhem);
    Play(3); // until the banners have gone
    auto& kits = Match().KitManager();
    std::vector<int32_t> ids;
    for (const auto& [id, kit] : GameDataManager::Kits)
    {
        const auto number = static_cast<uint8_t>(ids.size() + 2);
        const glm::vec3 place{-3 + 1.6f * static_cast<float>(ids.size()), 0.03f, ids.size() == 1 ? -5 : -8.5f};
        m_Room->Loadout.Kit = PhotonKit{id};
        m_Room->Join(number, TeamID::Delta);
        m_Room->Spawn(number, {place.x * 0.7f, 0, -16}, TeamID::Delta);
        Avatar(number).ToggleKit(true);
        ids.push_back(number);
        kits.OnRemoteKitEmitted(number, id, place, {}, number)->Deploy(place, {0, 180, 0});
        kits.ActivateKit(number);

        Spawn(ME);
        Avatar(ME).ToggleKit(true);
        StandAt({6, 0, -31}, 0);
        InputManager::Instance()->ResetRotation(-35, Avatar(ME).BaseKit->IsThrowable() ? -4 : 30);
        Play(0.6);
        EXPECT_TRUE(Avatar(ME).BaseKit->IsAimingTargetValid()) << id;
        Photograph(id);
    }
    Avatar(ME).ToggleKit(false);
    StandAt({0.4f, 0, -12}, 350);
    Photograph("kits");
    StandAt({0.5f, 0, -13}, 180);
    Photograph("holders");

    const auto wall = kits.GetActiveForcefields().at(0)->Object().Position();
    StandAt(wall + glm::vec3(1.3f, 0, 0), 0);
    EXPECT_GT(Feet().z, wall.z + 1) << "pushed out, away from its owner";
    kits.RemoveDeployables(ids);
    EXPECT_FALSE(Physics::Linecast(wall + glm::vec3(0, 1.5f, -0.5f), wall + glm::vec3(0, 1.5f, 0.5f)));
}
