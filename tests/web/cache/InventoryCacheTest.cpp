#include "web/cache/GameDataFixture.h"

class InventoryCacheTest : public GameDataFixture
{
protected:
    InventoryCacheTest()
    {
        LogIn(R"("character_skins":[{"id":"medic_red","character_id":"medic","card_cost":10}],)"
              R"("weapon_skins":[{"id":"gold","weapon_id":"saber","card_cost":2},{"id":"owned","card_cost":1}],)"
              R"("inventory":{"inventory_weapon_skins":[{"weapon_skin_id":"owned"}]})");
        GameDataManager::OnBadgeAdded.Add([this](const std::string& id, UITag tag, const std::string& item) {
            m_Badges += Format("+{0}:{1}:{2} ", id, tag, item);
        });
        GameDataManager::OnBadgeRemoved.Add([this](const std::string& id) { m_Badges += "-" + id + " "; });
    }

    /// Adds cards and gives what the menus mark for them.
    std::string Add(CardType type, const std::string& id, int32_t quantity)
    {
        m_Badges.clear();
        GameDataManager::AddCards(std::make_shared<Models::InventoryCard>(id, quantity), type);
        return m_Badges;
    }

    std::string m_Badges;
};

TEST_F(InventoryCacheTest, CardsAddUpAndAreMarkedWhenTheyMatter)
{
    EXPECT_EQ(Add(CardType::Character, "medic", 3), "+medic:Inventory: ");
    EXPECT_EQ(Add(CardType::Character, "medic", 2), "");
    EXPECT_EQ(GameDataManager::GetCardQuantity("medic", CardType::Character), 5);
    EXPECT_EQ(GameDataManager::GetCardQuantity("medic", CardType::Weapon), 0);

    EXPECT_EQ(Add(CardType::CharacterSkin, "medic_red", 6), "");
    EXPECT_EQ(Add(CardType::CharacterSkin, "medic_red", 4), "+medic_red:Inventory:medic ");
    EXPECT_EQ(Add(CardType::WeaponSkin, "gold", 2), "+gold:Inventory:saber ");
    EXPECT_EQ(Add(CardType::WeaponSkin, "owned", 5), "");
    EXPECT_EQ(Add(CardType::WeaponSkin, "unknown", 5), "");
    EXPECT_EQ(GameDataManager::GetCardQuantity("unknown", CardType::WeaponSkin), 5);

    GameDataManager::RemoveCards("medic", CardType::Character, 4);
    GameDataManager::RemoveCards("other", CardType::Character, 4);
    EXPECT_EQ(GameDataManager::GetCardQuantity("medic", CardType::Character), 1);
    EXPECT_EQ(GameDataManager::GetCardQuantity("other", CardType::Character), 0);
}

TEST_F(InventoryCacheTest, ASkinGoesWithTheMarkThatItCameWith)
{
    GameDataManager::AddInventoryWeaponSkin(std::make_shared<Models::InventoryWeaponSkin>("saber", "gold"));
    GameDataManager::AddInventoryCharacterSkin(std::make_shared<Models::InventoryCharacterSkin>("medic", "medic_red"));
    GameDataManager::RemoveInventoryWeaponSkin("gold");
    GameDataManager::RemoveInventoryWeaponSkin("gold");
    GameDataManager::RemoveInventoryCharacterSkin("medic_red");
    EXPECT_EQ(m_Badges, "+sabergold:Weapons: +medic_red:Characters: -sabergold -medic_red ");
    EXPECT_FALSE(GameDataManager::InventoryWeaponSkins.Contains("gold"));
}

TEST_F(InventoryCacheTest, ANewItemIsAtItsFirstLevel)
{
    GameDataManager::AddInventoryWeapon({"saber"});
    GameDataManager::AddInventoryCharacter({"medic"});
    EXPECT_EQ(GameDataManager::InventoryWeapons.At("saber")->Level, 1);
    EXPECT_EQ(GameDataManager::InventoryCharacters.At("medic")->SkinId, "");
}
