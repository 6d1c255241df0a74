#include "economy/EconomyFixture.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Rect.h"
#include "server/web/Catalogue.h"

class EconomyJourney : public EconomyFixture
{
protected:
    /// Enters a match that is over before anybody is infected, so that the player wins it.
    void EnterShortMatch()
    {
        auto& mode = *m_Services->Web().Catalogue().GameServerSettings.InfectedSettings;
        mode.WarmupSec = 2;
        mode.RoundTimeLimitSec = 4;
        mode.RoundFinishDelayMs = 1000;
        mode.FirstInfectionImmunitySec = 600;
        Tap("mainmenu.multiplayer");
        Tap("global.gamemode.infection");
        AwaitPlay();
    }

    /// Presses a button of the gamepad, and lets the screen follow.
    void Press(Key button)
    {
        Hold(button, 0);
        Play(0.1);
    }

    /// Steps to a control with the gamepad, and uses it.
    void Choose(const std::string& what)
    {
        const auto wanted = Canvas::FindAt(PlaceOf(what))->Object().GetAbove<Selectable>();
        const auto middleOf = [](const Ref<Selectable>& control) {
            const auto corners = Rect::Of(control->Object()).Corners();
            return (corners[0] + corners[2]) / 2.0f;
        };
        for (int steps = 0; EventSystem::Selected() != wanted; ++steps)
        {
            ASSERT_LT(steps, 16) << "the gamepad doesn't get to " << what;
            const auto way = middleOf(wanted) - middleOf(EventSystem::Selected());
            const bool isSideways = std::abs(way.y) < Rect::Of(wanted->Object()).Size().y || steps % 3 == 2;
            Press(isSideways ? (way.x > 0 ? Key::Right : Key::Left) : (way.y > 0 ? Key::Up : Key::Down));
        }
        Press(Key::JoystickButton0);
        Play(0.5);
    }
};

TEST_F(EconomyJourney, ANewcomersFirstVictoryLeadsToABetterLoadout)
{
    Begin();
    const auto offered = Weapon(*GameDataManager::CardShop->WeaponCardSlot->Id);
    const auto expectNewLoadout = [&](const Models::LoadoutCharacter& character, const Models::LoadoutWeapon& weapon,
                                      const Models::LoadoutKit& kit) {
        EXPECT_EQ(character.SkinId, "ranger_founder");
        EXPECT_EQ(weapon.Id, "sexton");
        EXPECT_EQ(weapon.Level, offered.Id == "sexton" ? 2 : 1);
        EXPECT_EQ(kit.Id, "standard_decoy");
    };
    if (!IsFirstRun())
    {
        const auto& loadout = *GameDataManager::Loadout();
        expectNewLoadout(*loadout.Character, *loadout.PrimaryWeapon, *loadout.Kit);
        EXPECT_EQ(offered.Level(), 2);
        EXPECT_EQ(Profile().Medals, 30);
        EXPECT_LT(Profile().CreditBalance, 200);
        return AwaitAgreement();
    }

    EnterShortMatch();
    See("You won a crate");
    See("+75");
    Tap("Done");
    SeeMenu();
    AwaitAgreement();
    EXPECT_GT(Profile().Xp, 0);
    Photograph("gains");

    // The crate that he has won waits behind his first one.
    Tap("mainmenu.crates.unlock");
    Tap("window.crate_opening.start");
    Tap("Unavailable");
    Tap("window.crate_opening.open_now");
    See("window.crate_opening.resource_thorium");
    TakeRewards();
    AwaitAgreement();
    EXPECT_FALSE(GameDataManager::InventoryCrates.Contains(2));

    GoToMarket();
    Tap(offered.Name);
    Tap("mainmenu.market.buy_one");
    Tap("mainmenu.market.buy_one");
    Tap("Head/Close");
    AwaitAgreement();

    Tap("Pages/Inventory");
    See("mainmenu.market.equipped");
    Play(0.5);
    Tap(offered.Name);
    Tap("mainmenu.inventory.upgrade");
    See("mainmenu.inventory.upgraded");
    Tap("global.continue");
    Tap("mainmenu.inventory.swap");
    AwaitAgreement();

    Tap("Ranger");
    Tap("Founder");
    Tap("Head/Back");
    Tap("Snowman");
    Play(0.5);
    Photograph("kit");
    Tap("Actions/Get");
    Tap("global.ok");
    Tap("mainmenu.inventory.equip");
    AwaitAgreement();

    Tap("Pages/Home");
    EnterShortMatch();
    expectNewLoadout(*Me().Character(), *Me().Weapon(), *Me().Kit());
    Restart();
}

TEST_F(EconomyJourney, AGamepadAloneOpensUpgradesAndBuys)
{
    PlayBy(Hands::Gamepad);
    BeginWith(500, 200);
    Choose("mainmenu.crates.daily");
    See("window.crate_opening.resource_thorium");
    Until("the last reward", [&] { return Press(Key::JoystickButton0), !ScreenReader::Shows("Screen/View/Next"); });

    Choose("Pages/Inventory");
    Choose("Northwind");
    Choose("mainmenu.inventory.upgrade");
    See("mainmenu.inventory.upgraded");
    Choose("global.continue");
    Choose("Whiteout");
    Choose("Panel/Buy");
    See("toast.buy_inventory.title");
    Press(Key::JoystickButton1);

    Choose("Pages/Market");
    Choose("Medic");
    Choose("mainmenu.market.buy_one");
    Press(Key::JoystickButton1);
    Until("the card", [&] { return FindById(Booked().Inventory->Characters, "medic") != nullptr; });
    AwaitAgreement();
}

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
    EXPECT_EQ(Profile().CreditBalance, 398);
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
    EXPECT_EQ(Profile().CreditBalance, 228);
    AwaitAgreement();
}

TEST_F(EconomyJourney, TheMarketSellsCardsAndThorium)
{
    BeginWith(10, 200);
    Tap("Right/Thorium"); // before the market has made its lists
    See("Sledge");
    Play(1);
    Photograph("packs");
    PlaceOf("Sexton");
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

TEST_F(EconomyJourney, WeaponsAreUnlockedDressedUpgradedAndTried)
{
    BeginWith(500, 200);
    GoToInventory();
    Photograph("inventory");

    // The skin that he has chosen outlasts the upgrade, whose answer doesn't know of it yet.
    Tap("Northwind");
    Play(0.5);
    See("+8/min");
    SeeNo("+1"); // a magazine's gain is a bare number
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

    Tap("Ranger");
    Tap("Founder");
    Play(0.5);
    Photograph("character");
    Tap("Head/Back");
    AwaitAgreement();
    EXPECT_EQ(Booked().Loadout->PrimaryWeapon->SkinId, "northwind_whiteout");
    EXPECT_EQ(Booked().Loadout->SecondaryWeapon->Id, "breaker");

    // What he tries is in his hands, and the loadout stays as it is.
    Tap("Ice Axe");
    Play(0.5);
    Photograph("axe");
    Tap("Actions/Get");
    Tap("global.ok");
    Tap("mainmenu.inventory.try");
    AwaitPlay();
    Do(Action::Shoot);
    EXPECT_EQ(Me().Weapon()->Id, "ice_axe");
    EXPECT_EQ(GameDataManager::Loadout()->PrimaryWeapon->Id, "northwind");
    AwaitAgreement();
}
