#include "economy/EconomyFixture.h"

using EconomyJourney = EconomyFixture;

TEST_F(EconomyJourney, CratesAreUnlockedBoughtAndOpened)
{
    BeginWith(500, 400);
    Tap("mainmenu.crates.unlock");
    Play(0.5);
    Photograph("crate");
    Tap("window.crate_opening.start");
    SeeNo("window.crate_opening.start");
    Play(0.5);
    Photograph("home");

    Tap("InProgress/Timer");
    Play(0.5);
    Photograph("open_now");
    Tap("window.crate_opening.open_now");
    See("window.crate_opening.resource_thorium");
    Play(1.5);
    Photograph("thorium");
    TakeRewards();
    EXPECT_EQ(Profile().CreditBalance, 388);
    EXPECT_TRUE(GameDataManager::InventoryCrates.empty());
    AwaitAgreement();

    Tap("mainmenu.crates.daily");
    See("window.crate_opening.resource_thorium");
    TakeRewards();
    SeeNo("mainmenu.crates.open");
    AwaitAgreement();

    GoToMarket();
    Tap("Steel crate");
    Tap("iap.buy");
    See("window.crate_opening.resource_thorium");
    while (!ScreenReader::Shows("EPIC"))
    {
        Tap("Screen/View/Next");
        Play(1.5);
    }
    Photograph("card");
    TakeRewards();
    EXPECT_EQ(Profile().CreditBalance, 208);
    AwaitAgreement();
}

TEST_F(EconomyJourney, TheMarketSellsCardsAndThorium)
{
    BeginWith(10, 200);
    GoToMarket();
    Photograph("market");

    // The first card takes 4 thorium, and the second 8, of which 2 are missing.
    Tap("Sexton");
    Tap("mainmenu.market.buy_one");
    Photograph("cards");
    Tap("mainmenu.market.buy_one");
    Play(0.5);
    Photograph("exchange");
    Tap("iap.exchange.confirm");
    Until("the second card", [] { return Weapon("sexton").Cards() == 2; });
    EXPECT_EQ(Profile().Balance, 0);
    EXPECT_EQ(Profile().CreditBalance, 199);
    EXPECT_TRUE(Sent("/shop/cards").empty());
    Tap("Head/Close");
    AwaitAgreement();

    Tap("Right/Thorium");
    Play(2);
    Photograph("packs");
    Tap("Handful");
    Play(0.5);
    Photograph("pack");
    Tap("iap.buy");
    Until("the thorium", [] { return Profile().Balance == 1000; });
    Tap("Head/Close");

    Tap(*GameDataManager::Characters.At("medic")->Name);
    Tap("mainmenu.market.buy_one");
    Tap("mainmenu.market.buy_all");
    See("mainmenu.market.sold_out");
    Tap("Head/Close");
    AwaitAgreement();
    EXPECT_EQ(Sent("/shop/cards", "quantity"), (Texts{"2", "20"}));
    EXPECT_EQ(Profile().Balance, 160);
    EXPECT_TRUE(GameDataManager::InventoryCharacters.Contains("medic"));
}

TEST_F(EconomyJourney, UpgradesSkinsAndTheLoadoutOutlastTheSession)
{
    BeginWith(500, 200);
    GoToInventory();
    Photograph("inventory");

    // The skin that he has chosen outlasts the upgrade, whose answer doesn't know of it yet.
    Tap("Northwind");
    Play(0.5);
    See("+8/min");
    SeeNo("global.stats.accuracy");
    Photograph("weapon");
    Tap("Whiteout");
    Play(0.5);
    Photograph("skin");
    Tap("Panel/Buy");
    See("toast.buy_inventory.title");
    Play(3);
    Tap("Whiteout");
    Tap("mainmenu.inventory.upgrade");
    Play(2);
    See("548/min");
    SeeNo("global.stats.damage");
    Photograph("upgrade");
    Tap("global.continue");
    AwaitAgreement();
    EXPECT_EQ(Profile().Balance, 180);
    Tap("Head/Back");

    Tap("Icebreaker");
    Tap("Actions/Get");
    Tap("global.ok");
    See("global.stats.accuracy");
    See("global.stats.shells");
    Play(0.5);
    Photograph("shotgun");
    Tap("mainmenu.inventory.equip");
    Play(0.5);
    Photograph("slots");
    Tap("Slots/Secondary");
    See("mainmenu.inventory.notif.loadout_updated");
    Play(3);

    Tap("Snowman");
    Play(0.5);
    Photograph("kit");
    Tap("Actions/Get");
    Tap("global.ok");
    Tap("mainmenu.inventory.equip");
    Play(3);

    Tap(*GameDataManager::Characters.At("ranger")->Name);
    Tap(*GameDataManager::CharacterSkins.At("ranger_founder")->Name);
    Play(0.5);
    Photograph("character");
    Tap("Head/Back");
    Until("the skin", [&] { return Booked().Loadout->Character->HasSkin(); });
    Until("the experience", [&] { return Profile().Xp == Booked().Profile->Xp; });

    LogInAgain();
    const auto& loadout = *GameDataManager::Loadout();
    EXPECT_EQ(loadout.Character->SkinId, "ranger_founder");
    EXPECT_EQ(loadout.PrimaryWeapon->Level, 2);
    EXPECT_EQ(loadout.PrimaryWeapon->SkinId, "northwind_whiteout");
    EXPECT_EQ(loadout.SecondaryWeapon->Id, "breaker");
    EXPECT_EQ(loadout.Kit->Id, "standard_decoy");
    EXPECT_EQ(Profile().Balance, 180);

    GoToInventory();
    Tap("mainmenu.inventory.try_loadout");
    AwaitPlay();
    EXPECT_EQ(Me().Weapon()->Level, 2);
    EXPECT_EQ(Me().Weapon()->SkinId, "northwind_whiteout");
}
