#include "combat/pickups/PickupManager.h"

#include "combat/CombatFixture.h"
#include "combat/pickups/Pickup.h"
#include "ui/events/UIEventManager.h"

using PickupManagerTest = CombatFixture;

TEST_F(PickupManagerTest, TheLateRemovalOfACollectedPickupSparesTheNextUseOfItsObject)
{
    Arm("sexton");
    Numbers values;
    UIEventManager::OnPickupTriggered.Add([&](const auto& event) { values.push_back(event.Pickup->Value); });
    auto& pickups = m_Match->PickupManager();
    pickups.OnPickupsEmitted({{1, "medkit"}, {2, "anvil"}, {3, "ammo"}, {3, "ammo"}});
    EXPECT_EQ(TakeLog(LogType::Error).size(), 2);
    EXPECT_EQ(Out("AmmoPickup"), 1);

    pickups.OnPickupTriggered(9, 1);
    pickups.OnPickupTriggered(1, 1);
    pickups.OnPickupsEmitted({{4, "medkit"}});
    pickups.OnPickupTriggered(1, 1);
    EXPECT_EQ(values, Numbers{40});
    EXPECT_EQ(pickups.GetPickupCount("medkit"), 2);
    pickups.OnPickupsRemoved({1});
    EXPECT_EQ(Out("MedkitPickup"), 1);

    pickups.DisposePickups();
    Pass(3);
    EXPECT_EQ(Out("MedkitPickup") + Out("AmmoPickup") + Out("PickupSparkle"), 0);
}

TEST_F(PickupManagerTest, FuelRodsAreMarkedWhileTheyLieAboutAndThePlayerCarriesNone)
{
    Arm("sexton");
    std::unordered_set<Ref<SceneObject>> marked;
    PickupManager::OnFuelRodMarked.Add(
        [&](Ref<SceneObject> rod, bool isMarked) { isMarked ? void(marked.insert(rod)) : void(marked.erase(rod)); });
    auto& pickups = m_Match->PickupManager();
    pickups.OnPickupsEmitted({{1, "fuel_rod"}, {2, "ammo"}, {3, "fuel_rod"}});
    EXPECT_EQ(marked.size(), 2);
    pickups.OnPickupTriggered(1, 1);
    pickups.UpdateObjectiveMarkers();
    EXPECT_EQ(marked.size(), 1);

    m_Me->FuelRod = SceneObject::Create("Rod");
    pickups.UpdateObjectiveMarkers();
    EXPECT_EQ(marked.size(), 0);
}
