#include "web/cache/GameDataFixture.h"

class ItemDetailsTest : public GameDataFixture
{
protected:
    ItemDetailsTest()
    {
        LogIn(R"("weapons":[{"id":"saber","type":"sniperrifle","max_upgrade_level":10},)"
              R"({"id":"tube","type":"rocketlauncher"},{"id":"odd","type":"spoon"}],)"
              R"("weapon_skins":[{"id":"gold"}],)"
              R"("weapon_upgrades":[{"id":"saber_level_3","properties":{"mag_size":7}}],)"
              R"("item_upgrade_costs":[{"id":1},{"id":2},{"id":3},{"id":4},{"id":5}],)"
              R"("inventory":{"inventory_weapons":[{"id":"saber","level":3,"skin_id":"gold"}]})");
    }

    static const Models::LoadoutWeapon& Saber() { return *GameDataManager::InventoryWeapons.At("saber"); }
};

TEST_F(ItemDetailsTest, AnUpgradeCostsWhatItsLevelDoesUpToTheLast)
{
    struct Case
    {
        int32_t Level, MaxLevel, Cost;
    };
    for (const auto& [level, maxLevel, cost] : {Case{2, 10, 2}, {4, 3, 3}, {9, 10, 5}})
        EXPECT_EQ(GameDataManager::GetUpgradeCost(level, maxLevel)->Id, cost);

    EXPECT_EQ(GameDataManager::GetUpgradeCost(Saber())->Id, 4);
    EXPECT_EQ(GameDataManager::GetUpgradeCost(*GameDataManager::Weapons.At("saber"))->Id, 4);
    EXPECT_EQ(GameDataManager::GetUpgradeCost(Models::LoadoutWeapon{"unknown", 3})->Id, 1);
    EXPECT_EQ(GameDataManager::GetUpgradeCost(Models::Character{.Id = "medic", .MaxUpgradeLevel = 8})->Id, 2);
}

TEST_F(ItemDetailsTest, AnItemIsKnownByItsLevelAndSkin)
{
    EXPECT_EQ(GameDataManager::GetWeaponProperties(Saber())->MagSize, 7);
    EXPECT_EQ(GameDataManager::GetCurrentSkin(*GameDataManager::Weapons.At("saber"))->Id, "gold");
    EXPECT_FALSE(GameDataManager::GetCurrentSkin(*GameDataManager::Weapons.At("tube")));

    EXPECT_FALSE(GameDataManager::GetWeaponProperties({"saber", 4}));
    EXPECT_FALSE(GameDataManager::GetCharacterProperties({"medic", "", 2}));
    EXPECT_EQ(TakeLog(LogType::Error),
              (std::vector<std::string>{"Cannot find weapon properties for weapon uprade: saber_level_4",
                                        "Cannot find character properties for character upgrade: medic_level_2"}));
}

TEST_F(ItemDetailsTest, AWeaponIsOfAKindThatTheGameKnows)
{
    EXPECT_EQ(GameDataManager::GetWeaponType("saber"), WeaponType::SniperRifle);
    EXPECT_EQ(GameDataManager::GetWeaponType("tube"), WeaponType::Launcher);
    EXPECT_TRUE(TakeLog(LogType::Error).empty());
    EXPECT_EQ(GameDataManager::GetWeaponType("odd"), WeaponType::None);
    EXPECT_EQ(GameDataManager::GetWeaponType("unknown"), WeaponType::None);
    EXPECT_EQ(TakeLog(LogType::Error), (std::vector<std::string>{"Couldn't find the weapon type for weapon:odd",
                                                                 "Couldn't find the weapon type for weapon:unknown"}));
}
