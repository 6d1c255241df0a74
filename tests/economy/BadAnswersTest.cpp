#include "economy/EconomyFixture.h"
#include "economy/common/Notices.h"
#include "economy/crates/CrateOpeningUIViewController.h"
#include "economy/details/CardUpgradeUIViewController.h"
#include "economy/inventory/InventoryUIViewController.h"
#include "economy/market/MarketBuyConfirmationUIViewController.h"
#include "economy/store/StoreManager.h"
#include "social/clans/ClanManager.h"
#include "web/client/WebApi.h"
#include "web/client/WebRequestError.h"

/// What the screens make of a service that refuses, is late, or says what it shouldn't.
class BadAnswersTest : public EconomyFixture
{
protected:
    BadAnswersTest() { BeginWith(500, 200); }
    ~BadAnswersTest() override { s_IsHolding = false; } // or the service would wait for ever

    static std::string Inventories() { return "/inventories/" + GameDataManager::PlayerId; }
    static std::string Crates() { return "/players/" + GameDataManager::PlayerId + "/inventory/crates"; }

    /// Has the service make a change, so that the game can be told what it likes.
    void Make(const std::string& path, httplib::Params fields = {})
    {
        fields.emplace("player_id", GameDataManager::PlayerId);
        httplib::Client(m_Api).Post(path + "?session_token=" + GameDataManager::SessionToken, fields);
    }

    /// Holds back the answers to requests whose addresses have this text.
    void HoldAnswers(const std::string& text)
    {
        s_IsHolding = true;
        m_Answer = [text, usual = m_Answer](const httplib::Request& request, httplib::Response& response) {
            usual(request, response);
            while (s_IsHolding && request.target.find(text) != text.npos)
                std::this_thread::yield();
        };
    }

    static std::string Primary() { return *GameDataManager::Loadout()->PrimaryWeapon->Id; }

    static inline std::atomic<bool> s_IsHolding = false; ///< which an answer may still ask as the test ends
};

TEST_F(BadAnswersTest, RefusedChangesAreUndoneButNotTheUpgradesBeforeThem)
{
    GoToInventory();
    Tap("Northwind");
    Make(Inventories() + "/weapons/northwind/upgrade");
    Reply(Inventories() + "/weapons", "{}"); // an answer without the lists
    Tap("mainmenu.inventory.upgrade");
    Until("the level", [] { return Weapon("northwind").Level() == 2; });
    EXPECT_EQ(GameDataManager::InventoryWeapons.size(), 3u);
    Tap("global.continue");

    m_Services->Web().Fail("/loadouts", 500);
    Tap("mainmenu.inventory.swap");
    Until("the request", [&] { return !Sent("/loadouts").empty(); });
    EXPECT_EQ(Sent("/loadouts", "primary_weapon_id"), Texts{"sexton"});
    Until("the old loadout", [] { return Primary() == "northwind"; });
    EXPECT_EQ(GameDataManager::Loadout()->PrimaryWeapon->Level, 2);
    Play(6);

    Tolerate("ERROR: ");
    m_Services->Web().Fail(Inventories(), 500);
    Tap("Northwind");
    Tap("Whiteout");
    Tap("Panel/Buy");
    See("toast.error");
    EXPECT_EQ(Profile().Balance, 480);
    Tap("Head/Back");
    Play(6);

    Tap(*GameDataManager::Characters.At("ranger")->Name);
    Tap(*GameDataManager::CharacterSkins.At("ranger_founder")->Name);
    Tap("Head/Back");
    See("couldn't update your character skin");
    EXPECT_FALSE(GameDataManager::Loadout()->Character->HasSkin());
}

TEST_F(BadAnswersTest, SavesThatOverlapEndInTheLoadoutThatTheServiceHas)
{
    GoToInventory();
    const auto inventory = InventoryUIViewController::Instance();
    const auto save = [&](const std::string& weapon) {
        GameDataManager::Loadout()->PrimaryWeapon = std::make_shared<Models::LoadoutWeapon>(weapon, 1, "");
        inventory->UpdateLoadout();
    };
    const auto expectInTheEnd = [&](const std::string& weapon) {
        Until(weapon + " to be saved", [&] { return Booked().Loadout->PrimaryWeapon->Id == weapon; });
        Play(1);
        EXPECT_EQ(Primary(), weapon);
    };

    save("hound"); // which isn't his
    save("sexton");
    expectInTheEnd("sexton");

    save("northwind");
    save("hound");
    expectInTheEnd("northwind");

    save("sexton");
    inventory->RevertLoadout(); // as a refused skin does
    expectInTheEnd("sexton");
}

TEST_F(BadAnswersTest, AnUpgradeIsBookedOnceAlsoWhenItsScreenHasClosed)
{
    const auto screen = CardUpgradeUIViewController::Instance();
    screen->Setup(Weapon("northwind"));
    screen->Open();
    screen->Upgrade();
    screen->Close({}, true);
    Until("the experience", [&] { return Weapon("northwind").Level() == 2 && Profile().Xp == Booked().Profile->Xp; });

    // The one card that is left isn't enough.
    Tolerate("UpgradeWeapon Error");
    screen->Setup(Weapon("northwind"));
    screen->Open();
    screen->Upgrade();
    See("couldn't be upgraded");
    Play(3);
    EXPECT_FALSE(screen->IsShown());
    EXPECT_EQ(Profile().Xp, Booked().Profile->Xp);
    AwaitAgreement();
}

TEST_F(BadAnswersTest, AnUpgradeWhoseAnswerGetsLostIsShownAllTheSameAndAnUnsentSkinStays)
{
    GoToInventory();
    Tap("Northwind");
    Weapon("northwind").Wear("northwind_whiteout");
    Make(Inventories() + "/weapons/northwind/upgrade");
    Reply(Inventories() + "/weapons", "");
    Tap("mainmenu.inventory.upgrade");
    See("mainmenu.inventory.upgraded");
    EXPECT_EQ(Weapon("northwind").SkinId(), "northwind_whiteout");
    Tap("global.continue");
    AwaitAgreement();
}

TEST_F(BadAnswersTest, WhatALoginHasBroughtIsNotCountedAgainForAnUnansweredUpgrade)
{
    GoToInventory();
    Tap("Northwind");
    Make(Inventories() + "/weapons/northwind/upgrade");
    Reply(Inventories() + "/weapons", "");
    Tap("mainmenu.inventory.upgrade");
    GameManager::Instance()->OnSessionTimedOut(600);
    Until("the login", [] { return ShowsMenu() && !WebApi::IsInDoubt(); });
    Play(4);
    EXPECT_EQ(Disagreements(), Texts());
}

TEST_F(BadAnswersTest, WhatIsAskedAgainAfterALoginBelongsToTheNewSession)
{
    HoldAnswers("include_config=false");
    Reply(Crates(), "");
    CrateOpeningUIViewController::Instance()->TryOpenFreeCrate("free_crate");
    Until("the question what he has", [&] { return Sent("/players", "include_config").back() == "false"; });
    GameManager::Instance()->OnSessionTimedOut(600);
    Until("the new session", [old = GameDataManager::SessionToken] { return GameDataManager::SessionToken != old; });
    s_IsHolding = false; // the service no longer knows who has asked
    Until("the second request", [&] { return Sent(Crates()).size() == 2; });
    EXPECT_EQ(Sent(Crates(), "session_token").back(), GameDataManager::SessionToken);
}

TEST_F(BadAnswersTest, AClanWhoseAnswerGetsLostIsEnteredAllTheSame)
{
    GameDataManager::Player->IsRegistered = true;
    Make("/clans/create",
         {{"clan_name", "Ravens"}, {"clan_motto", ""}, {"clan_medal_limit", "0"}, {"clan_type", "Open"}});
    Reply("/clans/create", "");
    ClanManager::Instance()->CreateClan("Ravens", "", 0, ClanInviteType::Open);
    Until("the clan", [] { return ClanManager::Instance()->IsInClan(); });
}

TEST_F(BadAnswersTest, CratesThatAreEmptyInterruptedOrRefusedPayNothingTwice)
{
    const auto screen = CrateOpeningUIViewController::Instance();
    Reply(Crates(), R"({"thorium":30,"credits":100,"weapon_cards":[{"id":"toaster","quantity":2,"rarity":"Odd"},)"
                    R"({"id":"hound","quantity":4,"rarity":"Common"}]})");
    screen->TryOpenCrate("cardboard_crate", "first");
    Until("the thorium", [] { return Profile().Balance == 530; });
    EXPECT_EQ(Profile().CreditBalance, 200) << "not before they are revealed";
    screen->Close({}, true);
    EXPECT_EQ(Profile().CreditBalance, 300);
    EXPECT_TRUE(Weapon("hound").IsOwned());
    EXPECT_EQ(GameDataManager::GetCardQuantity("toaster", CardType::Weapon), 0);

    Tolerate("CRATE OPENING ERROR");
    Reply(Crates(), "{}");
    screen->TryOpenCrate("pine_crate", "second");
    See("global.no_answer");
    EXPECT_FALSE(screen->IsViewEnabled());
    AwaitAgreement();

    Reply(Crates(), std::nullopt);
    EXPECT_TRUE(GameDataManager::InventoryCrates.Remove(1)); // as its dialog does
    screen->TryOpenCrate("pine_crate", "welcome");
    See("couldn't be opened");
    EXPECT_FALSE(screen->IsViewEnabled());
    AwaitAgreement();
}

TEST_F(BadAnswersTest, ACrateIsPaidOnceThoughTheFirstAnswerGetsLost)
{
    GoToMarket();
    Make("/shop/crates/steel_crate");
    Reply("/shop/crates", "");
    Reply(Crates(), "");
    Tap("Steel crate");
    Tap("iap.buy");
    Until("the opening", [&] { return !Sent(Crates()).empty(); });
    Reply(Crates(), std::nullopt);
    See("window.crate_opening.resource_thorium");
    EXPECT_EQ(Sent(Crates()).size(), 2u);
    TakeRewards();
    AwaitAgreement();
    EXPECT_EQ(Profile().CreditBalance, 20);
}

TEST_F(BadAnswersTest, WhoGetsNoAnswerWaitsUntilTheGameKnowsWhatHeHas)
{
    GoToMarket();
    Make("/shop/thorium/thorium_small");
    Reply("/shop/thorium", "");
    Reply("/players", "{}"); // which makes no sense either
    Tap("Handful");
    Tap("iap.buy");
    See("iap.status.purchasing");
    Play(6);
    Tap("Progress/View/Cancel");
    See("auth.connecting");
    Play(6);
    EXPECT_FALSE(ScreenReader::PlaceToTouch("Progress/View/Cancel"));
    EXPECT_EQ(Profile().Balance, 500);

    Reply("/players", std::nullopt);
    See("global.no_answer");
    EXPECT_EQ(Profile().Balance, 1500);
    SeeNo("auth.connecting");
    EXPECT_EQ(Sent("/shop/thorium").size(), 1u);
    AwaitAgreement();
}

TEST_F(BadAnswersTest, WhoHasWaitedInVainForAMinuteLogsInAgainAndIsToldWhatIsWrong)
{
    GoToMarket();
    Make("/shop/thorium/thorium_small");
    Reply("/shop/thorium", "");
    m_Services->Web().Fail("/players", 500);
    Tolerate("OnGetPlayerError");
    Tap("Handful");
    Tap("iap.buy");
    See("iap.status.purchasing");
    m_FrameSeconds = 0.25;
    Play(50);
    EXPECT_FALSE(HasPopup());
    Until("the login's popup", HasPopup);
    m_Services->Web().Fail("/players", 0);
    Tap("global.ok");
    See("global.no_answer");
    Tap("global.ok");
    EXPECT_EQ(Profile().Balance, 1500);
    EXPECT_TRUE(ShowsMenu());
    AwaitAgreement();
}

TEST_F(BadAnswersTest, ALoadoutThatLacksAPartKeepsNobodyWaitingNorFromHisGear)
{
    ServerBooks(m_Home / "services", GameDataManager::PlayerId).ChangePlayer([](auto& player) {
        player.Loadout->Kit = nullptr;
    });
    LogInAgain();
    GoToMarket();
    Reply("/shop/thorium", "");
    Tap("Handful");
    Tap("iap.buy");
    See("global.no_answer");
}

TEST_F(BadAnswersTest, WhoGetsNoAnswerWhileACrateIsStillToBeCountedInWaitsForNeither)
{
    GoToMarket();
    Reply("/shop/thorium", "");
    Tap("Handful");
    PlaceOf("iap.buy");
    ServerBooks(m_Home / "services", GameDataManager::PlayerId).ChangePlayer([](auto& player) {
        player.Inventory->Crates.push_back(
            std::make_shared<Models::InventoryCrate>("won", false, "bronze", 2, DateTime(), "pine_crate"));
    });
    GameDataManager::GainedCrateId = "won";
    GameDataManager::GainedCrateType = "pine_crate";
    Tap("iap.buy");
    See("global.no_answer");
    Tap("global.ok");
    Until("the crate", [] { return GameDataManager::InventoryCrates.Contains(2); });
    AwaitAgreement();
}

TEST_F(BadAnswersTest, ACrateThatWasPaidOpensAlsoInTheNextMenus)
{
    GoToMarket();
    Make("/shop/crates/steel_crate");
    Reply("/shop/crates", "");
    Reply("/players", "{}");
    Tap("Steel crate");
    Tap("iap.buy");
    Until("the request", [&] { return !Sent("/shop/crates").empty(); });
    GameManager::Instance()->LoadMainMenu(); // as after a match that his party has begun
    Play(3);
    Reply("/players", std::nullopt);
    See("window.crate_opening.resource_thorium");
    TakeRewards();
    AwaitAgreement();
}

TEST_F(BadAnswersTest, TheStoreSendsOnlyWhatCanBePaidAndTakesNoFalseBalance)
{
    using State = PurchaseRequest::PurchaseState;
    const auto store = StoreManager::Instance();
    const auto ignore = [](auto) {};
    EXPECT_EQ(store->PurchaseThorium("unknown", 0, ignore, ignore)->State, State::Failed);
    EXPECT_EQ(store->PurchaseThorium("thorium_medium", 225, ignore, ignore)->State, State::FailedNotEnoughCurrency);
    EXPECT_EQ(store->PurchaseSupplyCrate("black_crate", 201, ignore, ignore)->State, State::FailedNotEnoughCurrency);

    Reply("/shop", R"({"balance":900,"credit_balance":-1,"new_credit_balance":-1})");
    bool isExchanged = false;
    store->ExchangeCredits(20, [&] { isExchanged = true; });
    const auto cards = store->PurchaseInventoryCard("sexton", 1, 4, ignore, ignore);
    const auto crate = store->PurchaseSupplyCrate("pine_crate", 60, ignore, ignore);
    Until("the answers",
          [&] { return isExchanged && cards->State == State::Successful && crate->State == State::Successful; });
    EXPECT_EQ(Profile().Balance, 500);
    EXPECT_EQ(Profile().CreditBalance, 140);
}

TEST_F(BadAnswersTest, APackIsNotPaidTwiceNorTakenForAnother)
{
    const auto ignore = [](auto) {};
    const auto buy = [&](const char* pack) {
        return StoreManager::Instance()->PurchaseThorium(pack, 100, ignore, ignore);
    };
    Reply("/shop/thorium", R"({"balance":-1,"credit_balance":-1})");
    const auto small = buy("thorium_small");
    EXPECT_EQ(buy("thorium_small"), small);
    EXPECT_NE(buy("thorium_medium"), small);
    Until("the requests", [&] { return Sent("/shop/thorium").size() == 2; });
}

TEST_F(BadAnswersTest, AnAnswerThatIsOvertakenBringsNoOldBalance)
{
    GoToMarket();
    HoldAnswers("/shop/cards");
    Tap("Medic");
    Tap("mainmenu.market.buy_one");
    Tap("Head/Close");
    Tap("Handful");
    Tap("iap.buy");
    Until("the thorium", [] { return Profile().Balance > 1000; });
    s_IsHolding = false;
    Until("the card's answer", [] { return !WebApi::IsChanging(); });
    Tap("Head/Close");
    AwaitAgreement();
}

TEST_F(BadAnswersTest, TheAnswerToACardEndsNoOtherWait)
{
    GoToMarket();
    Tap("Medic");
    Tap("mainmenu.market.buy_one");
    MarketBuyConfirmationUIViewController::Instance()->Close();
    Notices::BeginWait("iap.status.purchasing"); // for what he buys next
    See("iap.status.confirmed");
    Play(1);
    EXPECT_TRUE(Notices::IsWaiting());
}

TEST_F(BadAnswersTest, WhatALoginHasBroughtIsNotCountedAgainForALateAnswer)
{
    GoToInventory();
    HoldAnswers("/upgrade");
    Tap("Northwind");
    Tap("mainmenu.inventory.upgrade");
    Until("the upgrade", [&] { return Booked().Profile->Balance < 500; });
    LogInAgain();
    s_IsHolding = false;
    Until("the answer", [] { return !WebApi::IsChanging(); });
    AwaitAgreement();
}

TEST_F(BadAnswersTest, AProfileThatWasAskedForBeforeAPurchaseBringsNoOldBalance)
{
    const auto profile = "/players/" + GameDataManager::PlayerId + "/profile/";
    Reply(profile, httplib::Client(m_Api).Get(profile + "?session_token=" + GameDataManager::SessionToken)->body);
    HoldAnswers(profile);
    GameDataManager::UpdatePlayerProfile();
    Until("the question", [&] { return !Sent(profile).empty(); });
    GoToMarket();
    Tap("Handful");
    Tap("iap.buy");
    Until("the thorium", [] { return Profile().Balance > 1000; });
    Reply(profile, std::nullopt);
    s_IsHolding = false;
    Play(1);
    AwaitAgreement();
}

TEST_F(BadAnswersTest, AProfileThatComesBeforeCardsAreSentBringsNoOldBalance)
{
    const auto profile = "/players/" + GameDataManager::PlayerId + "/profile/";
    HoldAnswers(profile);
    GameDataManager::UpdatePlayerProfile();
    GoToMarket();
    Tap("Medic");
    Tap("mainmenu.market.buy_one");
    Until("the card", [] { return Profile().Balance == 496; });
    s_IsHolding = false;
    const auto before = GameDataManager::Profile();
    Until("the profile", [&] { return GameDataManager::Profile() != before; });
    EXPECT_EQ(Profile().Balance, 496);
    Tap("Head/Close");
    AwaitAgreement();
}
