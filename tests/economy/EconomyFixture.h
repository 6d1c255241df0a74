#pragma once

#include "economy/items/CatalogueItem.h"
#include "journeys/MatchJourney.h"
#include "journeys/ScreenReader.h"
#include "server/ServerBooks.h"
#include "server/web/Cards.h"
#include "web/cache/GameDataManager.h"
#include "web/login/AuthenticationManager.h"

/// The whole game for a player of the fifth level, who holds cards for an upgrade of his rifle and for a skin of it.
class EconomyFixture : public MatchJourney
{
protected:
    void BeginWith(int32_t thorium, int32_t credits)
    {
        Begin();
        ServerBooks books(m_Home / "services", GameDataManager::PlayerId);
        books.ChangePlayer([&](Models::Player& player) {
            const auto cards = [](auto id, int count) { return std::make_shared<Models::InventoryCard>(id, count); };
            player.Profile->Level = 5;
            player.Profile->Xp = GameDataManager::XpLevels.At(5)->TotalXp;
            player.Profile->Balance = thorium;
            player.Profile->CreditBalance = credits;
            player.Inventory->WeaponCards = {cards("northwind", 3)};
            player.Inventory->WeaponSkinCards = {cards("northwind_whiteout", 12)};
        });
        books.ChangeOffers([](Models::CardShop& shop) {
            shop.CharacterCardSlot->Id = "medic";
            shop.WeaponCardSlot->Id = "sexton";
        });
        LogInAgain();
    }

    /// Leaves the game nothing but what the service tells it.
    void LogInAgain()
    {
        const auto before = GameDataManager::Player;
        AuthenticationManager::Instance()->Relogin();
        ASSERT_TRUE(WaitFor([&] {
            return GameDataManager::Player != before && AuthenticationManager::Instance()->Step() == LoginStep::Menu &&
                   ShowsMenu();
        }));
        Play(1);
    }

    /// Goes from the landing page to the inventory, and on to the market.
    void GoToInventory()
    {
        Tap("Pages/Inventory");
        See("mainmenu.market.equipped");
        Play(0.5);
    }

    void GoToMarket()
    {
        GoToInventory();
        Tap("Pages/Market");
        See("mainmenu.market.special_offers");
        Play(0.5);
    }

    /// Taps through a crate's rewards.
    void TakeRewards()
    {
        for (int taps = 0; taps < 12 && ScreenReader::Shows("window.crate_opening.tap"); ++taps)
        {
            Tap("Screen/View/Next");
            Play(0.6);
        }
        SeeNo("window.crate_opening.tap");
    }

    Models::Player Booked() { return m_Services->Web().FindPlayer(GameDataManager::PlayerId).value(); }
    static Models::Profile& Profile() { return *GameDataManager::Profile(); }
    static CatalogueItem Weapon(const std::string& id) { return CatalogueItem::Find(ItemKind::Weapon, id).value(); }

    /// What the game holds otherwise than the service: money, progress, crates, cards, levels and the loadout.
    Texts Disagreements()
    {
        Texts found;
        const auto compare = [&](const std::string& what, const auto& held, const auto& booked) {
            if (held != booked)
                found.push_back(Format("{0}: {1}, but {2} in the books", what, held, booked));
        };
        const auto player = Booked();
        compare("thorium", Profile().Balance, player.Profile->Balance);
        compare("credits", Profile().CreditBalance, player.Profile->CreditBalance);
        compare("experience", Profile().Xp, player.Profile->Xp);
        compare("medals", Profile().Medals, player.Profile->Medals);

        auto& inventory = *player.Inventory;
        compare("crates", GameDataManager::InventoryCrates.size(), inventory.Crates.size());
        compare("kits", GameDataManager::InventoryKits.size(), inventory.Kits.size());
        for (const auto type : {CardType::Character, CardType::CharacterSkin, CardType::Weapon, CardType::WeaponSkin})
            for (const auto& cards : CardsOf(inventory, type))
                compare("cards of " + *cards->Id, GameDataManager::GetCardQuantity(cards->Id, type), cards->Quantity);
        for (const auto& weapon : inventory.Weapons)
            compare("level of " + *weapon->Id, Weapon(*weapon->Id).Level(), weapon->Level);

        const auto& loadout = *GameDataManager::Loadout();
        compare("primary weapon", loadout.PrimaryWeapon->Id, player.Loadout->PrimaryWeapon->Id);
        compare("secondary weapon", loadout.SecondaryWeapon->Id, player.Loadout->SecondaryWeapon->Id);
        compare("kit", loadout.Kit->Id, player.Loadout->Kit->Id);
        return found;
    }

    /// Waits for what is on its way or being counted in, after which there must be none.
    void AwaitAgreement()
    {
        constexpr double STEP = 0.25; // seconds
        for (double left = 8; left > 0 && !Disagreements().empty(); left -= STEP)
            Play(STEP);
        EXPECT_EQ(Disagreements(), Texts());
    }
};
