#include "combat/kits/BaseDeployable.h"
#include "combat/objectives/DropZone.h"
#include "combat/objectives/FuelContainer.h"
#include "combat/pickups/Pickup.h"
#include "combat/pickups/PickupManager.h"
#include "combat/props/PropManager.h"
#include "engine/scene/Scenes.h"
#include "journeys/FightJourney.h"

/// The mode of the fuel rods, alone and in company, against infected that are as fierce as they ship.
class ScavengeModeJourney : public FightJourney
{
protected:
    static FuelContainer& Container() { return *Match().PropManager().GetProps<FuelContainer>().at(0); }
    static DropZone& Generator() { return *Match().PropManager().GetProps<DropZone>().at(0); }

    /// Kills one of the infected, and falls to the others.
    void ScoreAndDie()
    {
        Hunt(true);
        ReadScoreboard();
        Until(
            "his death", [] { return Me().IsDead; }, 2 * PATIENCE);
        Respawn();
    }

    /// Picks up the rod that somebody has dropped.
    void FetchRod()
    {
        Ref<Pickup> rod;
        Until("the dropped rod", [&] {
            for (const auto& each : Scenes::FindAll<Pickup>())
                if (each->PickupId() == PickupManager::FUEL_ROD)
                    rod = each;
            return !!rod;
        });
        RunTo(rod->Object().Position(), 1);
        Until("the rod", [] { return Me().IsCarryingFuelRod(); });
    }

    /// Carries his rod to the generator, also if the infected strike him down on the way.
    void Deposit()
    {
        while (!RunTo(Generator().Object().Position(), 2.8f))
        {
            Respawn(); // nobody can hurt him now until he shoots
            FetchRod();
        }
        See("hud.button.deposit", 2);
        Play(0.3);
        Photograph(m_Title + "_rod");
        Do(Action::Use);
        Until("the deposit", [] { return !Me().IsCarryingFuelRod(); });
        EXPECT_EQ(Me().Mode, AvatarMode::FirstPerson);
    }
};

TEST_F(ScavengeModeJourney, AMissionIsWonWithTheRodInTheGenerator)
{
    m_Title = "Mission";
    BeginWith("standard_teleport");
    Tap("mainmenu.missions");
    Tap("global.map.stadium");
    Tap("mission.start");
    AwaitRound();
    See("hud.objective.find_fuel_cell", 5);
    ScoreAndDie();

    // He leaves himself a way back, and takes it when the container works.
    const auto pad = UseKit()->Object().Position();
    RunTo(Container().Object().Position(), 2);
    See("hud.button.activate", 2);
    Do(Action::Use);
    See("hud.defend_fuel_cell");
    Tap("hud.button_teleport");
    Until("the way back", [&] { return distance(Me().Feet->Position(), pad) < 1; });

    RunTo(Container().Object().Position(), 2);
    const auto defends = [&] {
        if (Me().IsDead)
            Respawn(), RunTo(Container().Object().Position(), 2);
        else if (!ShootInfected()) // who would jam it again at once
            Do(Action::Use);
        return Me().IsCarryingFuelRod();
    };
    Until("the rod", defends, 4 * PATIENCE);
    See("hud.objective.deposit_fuel_cell", 2);
    Deposit();
    See("hud.mission_complete");
    EXPECT_EQ(Generator().State, DropZone::GeneratorState::Activated);
    EXPECT_EQ(SeeResult("hud.game_summary.mission_complete").WinningTeam, TeamID::Alpha);
}

TEST_F(ScavengeModeJourney, WhoComesLateFindsTheMatchAsItIsAndTakesTheRodOfOneWhoLeaves)
{
    m_Title = "Scavenge";
    BeginWith("standard_ied");
    const auto enter = [&] {
        Tap("mainmenu.multiplayer");
        Tap("global.gamemode.scavenge");
    };
    enter();
    AwaitRound();
    AwaitOther();
    See(" joined", 1);
    const auto room = Match().ActiveRoom()->Name;
    const auto id = Container().Id;
    const auto place = Container().Object().Position();
    const auto mine = place + glm::vec3(0, 9, 0); // where nothing sets it off
    Play(2);                                      // his warm-up
    Quit();

    // The other fetches a rod meanwhile, and strikes down who would jam its container.
    Until(
        "the rod",
        [&] {
            m_Other->SendPlayerRespawn(); // the infected may have got him
            m_Other->JumpTo(place);
            m_Other->SendSetWeaponSlot(WeaponSlotType::MeleeWeapon);
            for (const auto& each : std::exchange(m_Other->Movements, {}))
                if (distance(each.Position, place) < 5)
                    m_Other->Shoot(each.PhotonNumber, BodyPart::Head);
            for (const auto action : {FuelContainerAction::StartSwitchOn, FuelContainerAction::Collect})
                m_Other->SendPropFuelContainerPerformAction(id, action);
            Play(0.3);
            return m_Other->CarriesRod;
        },
        2 * PATIENCE);
    m_Other->SendKitEmitted(m_Other->Position, {});
    m_Other->SendKitDeployed(0, mine, {});
    enter();
    AwaitPlay();
    ASSERT_EQ(Match().ActiveRoom()->Name, room);
    EXPECT_TRUE(Other().IsCarryingFuelRod() && Other().ActiveWeaponSlot() == WeaponSlotType::MeleeWeapon);
    EXPECT_EQ(Match().PropManager().TryGetProp<FuelContainer>(id)->State, FuelContainerState::Collected);
    const auto kits = Scenes::FindAll<BaseDeployable>();
    EXPECT_TRUE(kits.size() == 1 && kits[0]->IsActive && distance(kits[0]->Object().Position(), mine) < 0.1f);
    See("hud.fuel_state.extracted", 1);
    EXPECT_FALSE(ScreenReader::Shows("4:5")) << "the clock has run";
    const glm::vec3 heaven(0, 200, 0); // where the infected don't care for him
    m_Other->JumpTo(place + heaven);
    ScoreAndDie();

    const auto spot = Ahead(4);
    m_Other->JumpTo(spot + heaven);
    Play(5); // nobody gets far at once
    m_Other->JumpTo(spot);
    Play(0.5);
    m_Other->Leave();
    See("hud.live_action.fuel_rod_dropped");
    FetchRod();
    Deposit();
    See("hud.live_action.fuel_rod_deposited");
    EXPECT_EQ(Generator().State, DropZone::GeneratorState::Normal);
    for (const auto& container : Match().PropManager().GetProps<FuelContainer>())
        EXPECT_EQ(static_cast<bool>(container->ObjectiveMarker), container->Id != id) << "the others call again";

    Clock::Advance(300);
    See("hud.mission_failed");
    EXPECT_EQ(SeeResult().WinningTeam, TeamID::Infected);
}
