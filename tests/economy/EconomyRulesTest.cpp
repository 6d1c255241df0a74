#include "core/pools/ObjectPoolManager.h"
#include "core/text/IconAtlas.h"
#include "core/text/LocalisationManager.h"
#include "economy/EconomyFixture.h"
#include "economy/common/Prices.h"
#include "economy/details/KitInventoryUIViewController.h"
#include "economy/details/WeaponInventoryUIViewController.h"
#include "economy/inventory/EquipWeaponUIViewController.h"
#include "economy/items/CardDescription.h"
#include "economy/trade/CardSequenceCardUIItem.h"
#include "economy/trade/CardSequenceUIItem.h"
#include "economy/trade/TradeItemUIItem.h"
#include "engine/model/Model.h"
#include "engine/scene/Resources.h"
#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"
#include "menus/dock/MainMenuUIVIewController.h"
#include "profile/gains/MissedGains.h"
#include "web/client/WebApi.h"
#include "web/records/SharedRules.h"

TEST(PricesTest, RoundUpToWhatIsBegun)
{
    for (const auto& [thorium, credits] : {std::pair{0, 0}, {1, 1}, {20, 1}, {21, 2}, {45, 3}})
        EXPECT_EQ(SharedRules::PriceOfThorium(thorium), credits) << thorium;
    for (const auto& [seconds, credits] : {std::pair{-700.0f, 0}, {1, 1}, {600, 1}, {601, 2}, {3601, 7}, {14400, 24}})
        EXPECT_EQ(SharedRules::PriceOfOpening(seconds), credits) << seconds;
}

TEST(PricesTest, EachCardCostsMoreThanTheLast)
{
    const Models::CardShopCard begun{.Quantity = 2, .MaxQuantity = 5, .ThoriumCost = 10};
    EXPECT_EQ(Prices::OfNextCard(begun), 30);
    EXPECT_EQ(Prices::OfAllCards(begun), 120);
    EXPECT_EQ(Prices::OfAllCards({.MaxQuantity = 3}), 6);
}

using EconomyRulesTest = EconomyFixture;

TEST_F(EconomyRulesTest, ACrateCountsDownAndComesBackWhenItIsReady)
{
    Begin();
    Tap("mainmenu.crates.unlock");
    Tap("window.crate_opening.start");
    See("19m");
    auto& start = GameDataManager::InventoryCrates.At(1)->UnlockStartTime;
    start = GameDataManager::ServerNow().AddSeconds(307.9 - 1200);
    See("5m 07s", 0.5);
    GameDataManager::AddInventorySupplyCrate("second", "pine_crate");
    MainMenuUIVIewController::Instance()->UpdateCrateSlots();
    See("Unavailable");

    start = start.AddSeconds(-310);
    SeeNo("Unavailable", 1);
    GameDataManager::InventoryCrates.Remove(2);
    Clock::Advance(7200);
    Tap("Panel/Ready");
    See("window.crate_opening.resource_thorium");
    TakeRewards();
    AwaitAgreement();
    EXPECT_EQ(Profile().CreditBalance, 200);
}

TEST_F(EconomyRulesTest, AnOfferCountsTheCardsThatThePlayerStillNeeds)
{
    BeginWith(500, 200);
    const auto needed = [](CardType type, const std::string& id) {
        return CardDescription::OfOffer(type, {.Id = id}).CardsNeeded;
    };
    EXPECT_EQ(needed(CardType::Character, "medic"), 1);
    GrantCards(CardType::Character, "medic", 1);
    EXPECT_EQ(needed(CardType::Character, "medic"), 2);

    EXPECT_EQ(needed(CardType::WeaponSkin, "northwind_whiteout"), 10);
    GameDataManager::AddInventoryWeaponSkin(
        std::make_shared<Models::InventoryWeaponSkin>("northwind", "northwind_whiteout", "northwind_whiteout"));
    EXPECT_EQ(needed(CardType::WeaponSkin, "northwind_whiteout"), 0);
}

TEST_F(EconomyRulesTest, AKitIsPaidWithCreditsWhereThoriumIsShort)
{
    BeginWith(480, 200);
    GoToInventory();
    Tap("Way Back");
    Tap("Actions/Get");
    Tap("iap.exchange.confirm");
    See("mainmenu.inventory.kit.purchased_successfully");
    AwaitAgreement();
    EXPECT_EQ(Profile().Balance, 0);
}

TEST_F(EconomyRulesTest, AKitThatIsAskedForTwiceIsPaidOnce)
{
    BeginWith(1000, 0);
    GoToInventory();
    Tap("Way Back");
    PlaceOf("Actions/Get");
    auto& screen = KitInventoryUIViewController::Instance()->Object();
    const auto buy = screen.Find("View/Pane/Actions/Get")->Get<Button>();
    buy->Click();
    buy->Click(); // which he can once an earlier purchase has ended his wait
    Until("the answers", [] { return !WebApi::IsChanging(); });
    EXPECT_EQ(Disagreements(), Texts());
}

TEST_F(EconomyRulesTest, AButtonWithoutTheMoneySaysWhatIsMissingAndLeadsToIt)
{
    BeginWith(0, 3);
    GoToMarket();
    for (const std::string offer : {"Steel crate", "Handful"})
    {
        Tap(offer);
        Tap("iap.buy");
        See("Missing credits");
        Tap("global.cancel");
        Tap("Head/Close");
    }
    Tap("Sexton");
    Tap("mainmenu.market.buy_all");
    Tap("iap.exchange.confirm");
    See("Missing credits");
    Play(0.5);
    Photograph("missing_credits");
    Tap("Panel/Buttons/Ok");
    Tap("mainmenu.crates.unlock");
    Tap("window.crate_opening.start");
    Tap("InProgress/Timer");
    Profile().CreditBalance = 1;
    Tap("window.crate_opening.open_now");
    See("Missing credits: 1.");
    EXPECT_TRUE(Sent("/shop").empty());
}

TEST_F(EconomyRulesTest, WhatWasChosenOrBoughtIsSentAlsoWhenTheGameIsLeftOnThatPage)
{
    if (!IsFirstRun())
    {
        Begin();
        EXPECT_EQ(GameDataManager::Loadout()->Character->SkinId, "ranger_founder");
        return;
    }
    BeginWith(500, 200);
    GoToMarket();
    Tap("Sexton");
    Tap("mainmenu.market.buy_one");
    Frame::Pause(true);
    AwaitAgreement();
    Frame::Pause(false);
    Tap("Head/Close");
    Tap("Pages/Inventory");
    Tap("Ranger");
    Tap("Founder");
    Restart();
}

TEST_F(EconomyRulesTest, AnUpgradeIsNotTakenForWhatALostMatchHasBrought)
{
    BeginWith(500, 200);
    MissedGains::Await();
    GoToInventory();
    Tap("Northwind");
    Tap("mainmenu.inventory.upgrade");
    See("mainmenu.inventory.upgraded");
    Play(11); // in which the game asks again
    EXPECT_EQ(GameDataManager::GainedExperience, 0);
}

TEST_F(EconomyRulesTest, AnEquippedWeaponIsMarkedForItsNewCards)
{
    BeginWith(500, 200);
    GrantCards(CardType::Weapon, "sexton", 1);
    GoToInventory();
    See("Slot/Badge/Dot");
    Photograph("badge");
    Tap("Sexton");
    Tap("Head/Back");
    SeeNo("Slot/Badge/Dot", 2);
}

TEST_F(EconomyRulesTest, TheMarketSendsWhatWasBoughtBeforeTheOffersEndAndAsksForNewOnesUntilTheyCome)
{
    BeginWith(500, 200);
    GoToMarket();
    const auto old = GameDataManager::CardShop;
    Tap("Sexton");
    Tap("mainmenu.market.buy_one");
    old->LastRefreshed = GameDataManager::ServerNow().AddSeconds(4 - 8 * 3600);
    SeeNo("mainmenu.market.buy_one", 2);
    AwaitAgreement();
    EXPECT_EQ(GameDataManager::CardShop, old);

    Clock::Advance(8 * 3600);
    old->LastRefreshed = old->LastRefreshed.AddSeconds(-8 * 3600);
    Until("new offers", [&] { return GameDataManager::CardShop != old; });
    Play(3);
    EXPECT_EQ(Sent("/shop/" + GameDataManager::PlayerId).size(), 1u);
    See(*GameDataManager::Weapons.At(*GameDataManager::CardShop->WeaponCardSlot->Id)->Name);

    const auto second = GameDataManager::CardShop;
    m_Services->Web().Fail("/shop", 500);
    Clock::Advance(8 * 3600);
    Until("the next request", [&] { return Sent("/shop/" + GameDataManager::PlayerId).size() == 2; });
    m_Services->Web().Fail("/shop", 0);
    const auto isRenewed = [&] { return GameDataManager::CardShop != second; };
    Until("new offers again", isRenewed, 60);
}

TEST_F(EconomyRulesTest, ThePickedCardIsAlwaysTheWinner)
{
    Begin();
    const auto sequence = Resources::Load<Template>("economy/trade/Sequence")->Instantiate()->Get<CardSequenceUIItem>();
    std::vector<Models::TradeSkin> others;
    for (const auto* skin : {"saber_icicle", "sexton_chapel", "hound_old_grey", "breaker_trawler"})
        others.push_back({"weapon", skin, "weapon_skin"});
    sequence->Setup({"medic", "medic_nightshift", "suit_skin"}, others);
    bool isDone = false;
    sequence->ShowSequence([&] { isDone = true; });
    Play(10);

    Tap("Fourth/Card");
    PlaceOf("global.continue");
    Play(0.5);
    Photograph("drawn");
    EXPECT_EQ(sequence->Object().Find("View/Slots/Fourth/Card")->Get<CardSequenceCardUIItem>()->SkinId,
              "medic_nightshift");
    Tap("global.continue");
    EXPECT_TRUE(isDone);
    EXPECT_TRUE(GameDataManager::InventoryCharacterSkins.Contains("medic_nightshift"));
}

TEST_F(EconomyRulesTest, ATradeRowShowsOnlyWhatItWasGivenLast)
{
    Begin();
    const auto sheet = Resources::Load<Template>("economy/trade/Sequence")->Instantiate()->Find("View");
    sheet->SetActive(true);
    sheet->Find("Done")->SetActive(false);
    const auto row = Resources::Load<Template>("economy/trade/Row")->Instantiate(sheet)->Get<TradeItemUIItem>();

    row->SetCharacterSkin(*GameDataManager::CharacterSkins.At("scout_lynx"));
    See("Scout");
    See("Lynx");
    See("Rarity/Epic");
    Tap("TradeRow");
    EXPECT_TRUE(row->Toggle()->IsOn());
    Photograph("trade_row");

    row->SetWeaponSkin(*GameDataManager::WeaponSkins.At("hound_old_grey"));
    See("Old Grey");
    SeeNo("Rarity/Epic");
    EXPECT_EQ(row->ItemId(), "hound_old_grey");

    row->SetSupplyCrate(*GameDataManager::Crates.At("steel_crate"));
    See("Steel");
    SeeNo("Old Grey");
}

TEST_F(EconomyRulesTest, EveryItemHasAModelAndAPicture)
{
    Begin();
    const auto expectPictures = [](const auto& records) {
        for (const auto& [id, record] : records)
            EXPECT_NE(IconAtlas::GetIcon(id), IconAtlas::GetIcon("default")) << id;
    };
    const auto expectModels = [](const auto& items) {
        for (const auto& [id, item] : items)
        {
            if (!item->AppearsInInventory)
                continue;
            EXPECT_TRUE(Resources::Load<Model>("weapons/" + *item->Prefab) ||
                        ObjectPoolManager::Instance()->Spawn(*item->Prefab + "UI"))
                << id;
            EXPECT_NE(IconAtlas::GetIcon(id), IconAtlas::GetIcon("default")) << id;
        }
    };
    expectModels(GameDataManager::Characters);
    expectModels(GameDataManager::Weapons);
    expectModels(GameDataManager::Kits);
    expectPictures(GameDataManager::CharacterSkins);
    expectPictures(GameDataManager::WeaponSkins);
    expectPictures(GameDataManager::Crates);
    expectPictures(GameDataManager::ThoriumPacks);
}

TEST_F(EconomyRulesTest, AWeaponIsInOneSlotAtATime)
{
    Begin();
    GoToInventory();
    const auto equip = [&](const std::string& weapon, const std::string& slot) {
        WeaponInventoryUIViewController::Instance()->ShowWeapon(*GameDataManager::Weapons.At(weapon));
        EquipWeaponUIViewController::Instance()->Open();
        Tap(slot);
        Play(1);
    };
    equip("northwind", "Slots/Primary"); // where it is
    equip("sexton", "Slots/Primary");
    GameDataManager::Loadout()->PrimaryWeapon = Models::LoadoutWeapon::None();
    equip("northwind", "Slots/Primary");

    Until("both saves", [&] { return Sent("/loadouts").size() >= 2; });
    EXPECT_EQ(Sent("/loadouts", "primary_weapon_id"), (Texts{"sexton", "northwind"}));
    EXPECT_EQ(Sent("/loadouts", "secondary_weapon_id"), (Texts{"northwind", ""}));
}

TEST_F(EconomyRulesTest, ABladeTakesTheFormerOnesPlaceAndNoGuns)
{
    BeginWith(500, 200);
    GoToInventory();
    Tap("Ice Axe");
    Tap("mainmenu.inventory.unlock");
    See("iap.status.purchase_complete");
    Tap("global.ok");
    Tap("mainmenu.inventory.equip");
    See("mainmenu.inventory.notif.loadout_updated");
    EXPECT_EQ(Sent("/loadouts", "melee_weapon_id"), Texts{"ice_axe"});
    EXPECT_EQ(Sent("/loadouts", "primary_weapon_id"), Texts{"northwind"});
}

TEST_F(EconomyRulesTest, ACardTellsItsRarityInThePlayersLanguage)
{
    Begin();
    LocalisationManager::Instance()->Load("locale_es");
    Tap("mainmenu.crates.daily");
    See("window.crate_opening.resource_thorium");
    for (int shown = 0; shown < 2; ++shown) // before the cards come thorium and credits
    {
        Tap("Screen/View/Next");
        Play(1.5);
    }
    See("COMÚN", 1);
}

TEST_F(EconomyRulesTest, TheLongestTranslationsFit)
{
    BeginWith(500, 200);
    const auto check = [&] {
        for (const auto* locale : {"locale_es", "locale_po", "locale_en"})
        {
            LocalisationManager::Instance()->Load(locale);
            Play(0.3);
            EXPECT_EQ(ScreenReader::Faults(), Texts()) << locale;
        }
    };
    check();
    GoToInventory();
    check();
    Tap("Northwind");
    check();
    Tap("Head/Back");
    Tap("Pages/Market");
    check();
    Tap("Medic");
    check();
}
