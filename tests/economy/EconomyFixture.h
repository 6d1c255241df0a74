#pragma once

#include "economy/items/CatalogueItem.h"
#include "journeys/MatchJourney.h"
#include "journeys/ScreenReader.h"
#include "server/ServerBooks.h"
#include "web/cache/GameDataManager.h"
#include "web/login/AuthenticationManager.h"

/// The whole game for a player of the fifth level, who holds cards for an upgrade of his rifle and for a skin of it.
class EconomyFixture : public MatchJourney
{
protected:
    void BeginWith(int32_t thorium, int32_t credits)
    {
        Begin();
        ServerBooks books(m_Folder / "services", GameDataManager::PlayerId);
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
        Tap("Bar/Next");
        Tap("Bar/Next");
        See("mainmenu.market.equipped");
        Play(0.5);
    }

    void GoToMarket()
    {
        GoToInventory();
        Tap("Bar/Next");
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

    /// Waits until the game and the service agree on the player's money and cards.
    void AwaitAgreement()
    {
        Until(
            "the books to agree",
            [&] {
                const auto booked = Booked();
                const auto holds = [](const auto& list, CardType type) {
                    return std::ranges::all_of(list, [&](const auto& cards) {
                        return GameDataManager::GetCardQuantity(cards->Id, type) == cards->Quantity;
                    });
                };
                const auto& inventory = *booked.Inventory;
                return booked.Profile->Balance == Profile().Balance &&
                       booked.Profile->CreditBalance == Profile().CreditBalance &&
                       holds(inventory.CharacterCards, CardType::Character) &&
                       holds(inventory.WeaponCards, CardType::Weapon) &&
                       holds(inventory.CharacterSkinCards, CardType::CharacterSkin) &&
                       holds(inventory.WeaponSkinCards, CardType::WeaponSkin);
            },
            5);
    }
};
