#include "web/cache/GameDataFixture.h"
#include "web/client/WebFixture.h"

class PlayerCacheTest : public GameDataFixture
{
};

TEST_F(PlayerCacheTest, TheNameChangesAsOftenAsWasPaidFor)
{
    LogIn();
    EXPECT_FALSE(GameDataManager::CanChangeName());
    LogIn(R"("inventory":{"inventory_contraband":[{"contraband_id":"contraband_name_change","quantity":1}]})");
    EXPECT_TRUE(GameDataManager::CanChangeName());
    GameDataManager::UseChangeName();
    EXPECT_FALSE(GameDataManager::CanChangeName());
    EXPECT_TRUE(TakeLog(LogType::Error).empty());
    GameDataManager::UseChangeName();
    EXPECT_EQ(TakeLog(LogType::Error).size(), 1u);
    EXPECT_EQ(GameDataManager::InventoryContraband.At("contraband_name_change")->Quantity, 0);
}

TEST_F(PlayerCacheTest, ANewListOfFriendsReplacesTheOld)
{
    LogIn(R"("friends":[{"id":"ann"}])");
    std::size_t heard = 0;
    GameDataManager::OnFriendsReplaced.Add([&] { heard = GameDataManager::Friends.size(); });
    GameDataManager::SetFriends({{std::make_shared<Models::Friend>("ben"), std::make_shared<Models::Friend>("cem")}});
    EXPECT_EQ(heard, 2u);
    EXPECT_FALSE(GameDataManager::Friends.Contains("ann"));
}

TEST_F(PlayerCacheTest, TheLoadoutIsMadeOfThePlayersOwnItems)
{
    LogIn(R"("loadout":{"character":{"id":"medic"},"melee_weapon":{"id":"saber"},"primary_weapon":{"id":"rifle"},)"
          R"("secondary_weapon":{"id":""},"kit":{"id":"mine"}},)"
          R"("inventory":{"inventory_characters":[{"id":"medic","level":5}],)"
          R"("inventory_weapons":[{"id":"rifle"},{"id":"saber","level":2}],"inventory_kits":[{"id":"mine"}]})");
    const auto loadout = GameDataManager::Loadout();
    const auto empty = loadout->SecondaryWeapon;
    GameDataManager::RefreshLoadout();
    EXPECT_EQ(loadout->Character, GameDataManager::InventoryCharacters.At("medic"));
    EXPECT_EQ(loadout->MeleeWeapon, GameDataManager::InventoryWeapons.At("saber"));
    EXPECT_EQ(loadout->PrimaryWeapon, GameDataManager::InventoryWeapons.At("rifle"));
    EXPECT_EQ(loadout->SecondaryWeapon, empty);
    EXPECT_EQ(loadout->Kit, GameDataManager::InventoryKits.At("mine"));

    EXPECT_FALSE(GameDataManager::IsLoadoutInInventory(*loadout));
    loadout->SecondaryWeapon = loadout->PrimaryWeapon;
    EXPECT_TRUE(GameDataManager::IsLoadoutInInventory(*loadout));
    loadout->Kit = Models::LoadoutKit::None();
    EXPECT_FALSE(GameDataManager::IsLoadoutInInventory(*loadout));
}

TEST_F(PlayerCacheTest, AnInfectedAttacksWithItsBody)
{
    EXPECT_EQ(WriteWebJson(*GameDataManager::GetSurvivorInfectedLoadout(), RECORD_KEYS),
              R"({"character":{"id":"infected_idd_soldier","skin_id":"","level":1},)"
              R"("melee_weapon":{"id":"","level":1,"skin_id":""},)"
              R"("primary_weapon":{"id":"infected_idd_soldier_attack","level":1,"skin_id":""},)"
              R"("secondary_weapon":{"id":"","level":1,"skin_id":""},"kit":{"id":""}})");
}

class ProfileUpdateTest : public WebFixture
{
protected:
    /// Updates the profile with an answer of the service, and gives what the log then says.
    std::string Update(const std::string& answer)
    {
        m_Answer = [answer](const auto&, auto& response) { response.set_content(answer, "application/json"); };
        m_Log.clear();
        GameDataManager::UpdatePlayerProfile();
        EXPECT_TRUE(WaitFor([this] { return !m_Log.empty(); })); // the web client tells that the answer is there
        return m_Log.back().Text;
    }
};

TEST_F(ProfileUpdateTest, ANewProfileLeavesWhatTheMenuCountsUp)
{
    int updates = 0;
    GameDataManager::OnProfileUpdated.Add([&] { ++updates; });
    GameDataManager::PlayerId = "me";
    *GameDataManager::Profile() = {.Id = "me", .Level = 3, .Medals = 40, .League = "gold", .Xp = 120, .Balance = 5};
    EXPECT_EQ(Update(R"({"id":"me","level":4,"xp":150,"medals":0,"balance":9})"), "[GameDataManager] Profile updated");
    EXPECT_EQ(GameDataManager::Profile()->Level, 3);
    EXPECT_EQ(GameDataManager::Profile()->Xp, 120);
    EXPECT_EQ(GameDataManager::Profile()->Medals, 40);
    EXPECT_EQ(GameDataManager::Profile()->League, "gold");
    EXPECT_EQ(GameDataManager::Profile()->Balance, 9);

    EXPECT_TRUE(Update("").starts_with("Failed to update local player profile. ["));
    GameDataManager::PlayerId = "who logged in since";
    Update(R"({"id":"me","balance":7})");
    EXPECT_EQ(GameDataManager::Profile()->Balance, 9);
    EXPECT_EQ(updates, 1);
}
