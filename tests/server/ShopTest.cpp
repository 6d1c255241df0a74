#include "server/ServerBooks.h"
#include "server/WebServerFixture.h"

class ShopTest : public WebServerFixture
{
protected:
    Models::Player GetPlayer() { return Ask<Models::PlayerWithConfig>("/players/{own}/?include_config=false"); }

    const httplib::Params m_Form{{"player_id", *m_Session.PlayerId}};
    const httplib::Params m_Padding{{"padding", "padding"}};
};

TEST_F(ShopTest, CreditsBuyThorium)
{
    const auto before = *GetPlayer().Profile;
    const auto bought = Ask<Models::PurchaseResponseBase>("/shop/thorium/thorium_small", m_Form);
    EXPECT_EQ(bought.Balance, before.Balance + 1000);
    EXPECT_EQ(bought.CreditBalance, before.CreditBalance - 50);

    auto form = m_Form;
    form.emplace("required_thorium", "21");
    EXPECT_EQ(Ask<Models::PurchaseResponseBase>("/shop/exchange/", form).CreditBalance, bought.CreditBalance - 2);
    EXPECT_EQ(GetPlayer().Profile->Balance, bought.Balance + 21);

    for (const char* amount : {"-20", "0", "twenty", "99999999999"})
    {
        form.find("required_thorium")->second = amount;
        EXPECT_EQ(Call("/shop/exchange/", form).status, 400) << amount;
    }
    form.find("required_thorium")->second = "2147483647";
    EXPECT_EQ(Call("/shop/exchange/", form).status, 402);
    EXPECT_EQ(Call("/shop/thorium/thorium_large", m_Form).status, 402);
    EXPECT_EQ(GetPlayer().Profile->Balance, bought.Balance + 21);
}

TEST_F(ShopTest, EachCardCostsMoreThanTheOneBeforeAndBringsItsItemAlong)
{
    const auto offer = *Ask<Models::CardShop>("/shop/{own}").WeaponCardSlot;
    const auto buy = [&](const std::string& quantity) {
        auto form = m_Form;
        form.emplace("quantity", quantity);
        return Call("/shop/cards/" + *offer.Id, form);
    };
    const auto reply = ReadWebJson<Models::PurchaseResponseCard>(buy("3").body, RECORD_KEYS);
    EXPECT_EQ(reply->Balance, 500 - offer.ThoriumCost * (1 + 2 + 3));
    EXPECT_EQ(reply->NewCardCost, offer.ThoriumCost * 4);
    EXPECT_EQ(buy("0").status, 409);
    EXPECT_EQ(buy("18").status, 409);
    EXPECT_EQ(buy("17").status, 402);
    EXPECT_EQ(Ask<Models::CardShop>("/shop/{own}").WeaponCardSlot->Quantity, 3);

    const auto upgraded = Ask<Models::Inventory>("/inventories/{own}/weapons/" + *offer.Id + "/upgrade", m_Form);
    EXPECT_EQ(FindById(upgraded.Weapons, offer.Id)->Level, 2);
    EXPECT_EQ(FindById(upgraded.WeaponCards, offer.Id)->Quantity, 1);
    EXPECT_EQ(Call("/inventories/{own}/weapons/" + *offer.Id + "/upgrade", m_Form).status, 402);
    EXPECT_EQ(GetPlayer().Profile->Xp, 10);

    Clock::Advance(8 * 3600);
    EXPECT_EQ(Ask<Models::CardShop>("/shop/{own}").WeaponCardSlot->Quantity, 0);
}

TEST_F(ShopTest, ASkinIsUnlockedByCardsAndWornInTheLoadout)
{
    Ask<Models::PurchaseResponseBase>("/shop/thorium/thorium_small", m_Form);
    auto offer = Ask<Models::CardShop>("/shop/{own}").SkinCardSlot;
    while (offer->Id != "northwind_whiteout")
    {
        Clock::Advance(8 * 3600);
        offer = Ask<Models::CardShop>("/shop/{own}").SkinCardSlot;
    }
    const std::string path = "/inventories/{own}/weapon_skins/";
    EXPECT_EQ(Call(path + "northwind_whiteout/unlock", m_Form).status, 402);
    auto form = m_Form;
    form.emplace("quantity", "10");
    Ask<Models::PurchaseResponseCard>("/shop/cards/northwind_whiteout", form);
    EXPECT_EQ(Ask<Models::Inventory>(path + "northwind_whiteout/unlock", m_Form).WeaponSkins.size(), 1u);
    EXPECT_EQ(Ask<Models::Inventory>(path + "northwind_whiteout/unlock", m_Form).WeaponSkins.size(), 1u);

    form.emplace("weapon_id", "northwind");
    EXPECT_EQ(Ask<Models::LoadoutWeapon>(path + "northwind_whiteout/apply", form).SkinId, "northwind_whiteout");
    EXPECT_EQ(GetPlayer().Loadout->PrimaryWeapon->SkinId, "northwind_whiteout");
    EXPECT_EQ(Ask<Models::LoadoutWeapon>(path + "remove", form).SkinId, "");
    EXPECT_EQ(GetPlayer().Loadout->PrimaryWeapon->SkinId, "");
}

TEST_F(ShopTest, ACrateOpensInItsTimeOrForCredits)
{
    const std::string crates = "/players/{own}/inventory/crates/";
    EXPECT_EQ(Call(crates + "welcome/finish_open", m_Padding).status, 409);
    Ask<std::string>(crates + "welcome/start_open", m_Padding);
    Clock::Advance(1200 - 601);
    EXPECT_EQ(Call(crates + "welcome/start_open", m_Padding).status, 409) << "the wait doesn't begin anew";
    EXPECT_EQ(Call(crates + "welcome/finish_open", m_Padding).status, 409);
    const auto before = *GetPlayer().Profile;
    const auto contents = Ask<Models::CrateContents>(crates + "welcome/buy", m_Padding);
    const auto repeat = [&](const std::string& call) { return Call(crates + call, m_Padding).body; };
    EXPECT_EQ(repeat("welcome/buy"), repeat("welcome/finish_open")) << "for whoever has missed the answer";
    const auto after = GetPlayer();
    EXPECT_EQ(after.Profile->CreditBalance, before.CreditBalance - 2);
    EXPECT_EQ(after.Profile->Balance, before.Balance + contents.Thorium);
    EXPECT_EQ(contents.WeaponCards.size() + contents.CharacterCards.size(), 1u);
    EXPECT_EQ(contents.WeaponSkinCards.size() + contents.CharacterSkinCards.size(), 1u);
    EXPECT_EQ(after.Inventory->WeaponCards.size(), contents.WeaponCards.size());
    EXPECT_TRUE(after.Inventory->Crates.empty());

    const auto bought = Ask<Models::CratePurchaseResponse>("/shop/crates/pine_crate", m_Form);
    EXPECT_EQ(bought.CreditBalance, after.Profile->CreditBalance - 60);
    const auto again = Ask<Models::CratePurchaseResponse>("/shop/crates/pine_crate", m_Form); // no answer had come
    EXPECT_EQ(std::tie(again.CrateId, again.CreditBalance), std::tie(bought.CrateId, bought.CreditBalance));
    Ask<Models::CrateContents>(crates + *bought.CrateId + "/finish_open", m_Padding);

    Ask<Models::CrateContents>(crates + "open_free_crate", m_Padding);
    const auto balance = GetPlayer().Profile->Balance;
    const auto first = repeat("open_free_crate");
    Clock::Advance(3000); // without a network
    EXPECT_EQ(repeat("open_free_crate"), first);
    EXPECT_EQ(GetPlayer().Profile->Balance, balance);
    Clock::Advance(3600);
    EXPECT_EQ(Call(crates + "open_free_crate", m_Padding).status, 409);
    Clock::Advance(4 * 3600);
    Ask<Models::CrateContents>(crates + "open_free_crate", m_Padding);
}

TEST_F(ShopTest, WeaponsAndKitsAreBoughtOnce)
{
    EXPECT_EQ(Call("/weapons/breaker", m_Form).status, 409) << "the player's level is too low";
    ServerBooks(m_Folder, *m_Session.PlayerId).ChangePlayer([](auto& player) { player.Profile->Level = 4; });
    EXPECT_EQ(Ask<Models::Inventory>("/weapons/breaker", m_Form).Weapons.size(), 4u);
    EXPECT_EQ(Ask<Models::Inventory>("/kits/standard_decoy", m_Form).Kits.size(), 2u);
    EXPECT_EQ(Ask<Models::Inventory>("/weapons/breaker", m_Form).Weapons.size(), 4u);
    EXPECT_EQ(Ask<Models::Inventory>("/kits/standard_decoy", m_Form).Kits.size(), 2u);
    EXPECT_EQ(Call("/kits/standard_teleport", m_Form).status, 402);
    EXPECT_EQ(GetPlayer().Profile->Balance, 350);
    EXPECT_EQ(GetPlayer().Inventory->Kits.size(), 2u);
    EXPECT_EQ(Call("/weapons/infected_hammer_attack", m_Form).status, 409);
    EXPECT_EQ(Call("/kits/toaster", m_Form).status, 404);
}

TEST_F(ShopTest, CratesAndOffersHoldOnlyWhatANewcomerCanUse)
{
    ServerBooks(m_Folder, *m_Session.PlayerId).ChangePlayer([](auto& player) { player.Profile->CreditBalance = 6000; });
    std::set<std::string> skins;
    std::set<std::string> weapons;
    for (int day = 0; day < 40; ++day)
    {
        Ask<Models::CrateContents>("/players/{own}/inventory/crates/open_free_crate", m_Padding);
        const auto bought = Ask<Models::CratePurchaseResponse>("/shop/crates/pine_crate", m_Form);
        Ask<Models::CrateContents>("/players/{own}/inventory/crates/" + *bought.CrateId + "/finish_open", m_Padding);
        const auto offers = Ask<Models::CardShop>("/shop/{own}");
        EXPECT_EQ(offers.CharacterCardSlot->Id, "ranger");
        skins.insert(*offers.SkinCardSlot->Id);
        weapons.insert(*offers.WeaponCardSlot->Id);
        Clock::Advance(24 * 3600);
    }
    const auto player = GetPlayer();
    EXPECT_EQ(player.Inventory->Characters.size(), 1u);
    EXPECT_EQ(player.Inventory->Weapons.size(), 3u);
    EXPECT_FALSE(FindById(player.Inventory->WeaponCards, "saber"));
    EXPECT_EQ(player.Profile->CreditBalance, 6000 + 40 * (10 - 60));

    const std::set<std::string> usable{"ranger_hoarfrost", "sexton_chapel", "northwind_whiteout"};
    EXPECT_EQ(skins, usable);
    EXPECT_EQ(weapons, (std::set<std::string>{"northwind", "sexton"}));
    for (const auto& cards : {player.Inventory->CharacterSkinCards, player.Inventory->WeaponSkinCards})
        for (const auto& each : cards)
            EXPECT_TRUE(usable.contains(*each->Id)) << *each->Id;
}

TEST_F(ShopTest, WhoHasAllSkinsGetsOtherCards)
{
    ServerBooks(m_Folder, *m_Session.PlayerId).ChangePlayer([&](auto& player) {
        player.Profile->CreditBalance = 500;
        for (const auto& skin : m_Server->Catalogue().CharacterSkins)
            player.Inventory->CharacterSkins.push_back(
                std::make_shared<Models::InventoryCharacterSkin>(skin->CharacterId, skin->Id, "", skin->Id));
        for (const auto& skin : m_Server->Catalogue().WeaponSkins)
            player.Inventory->WeaponSkins.push_back(
                std::make_shared<Models::InventoryWeaponSkin>(skin->WeaponId, skin->Id, skin->Id));
    });
    EXPECT_FALSE(Ask<Models::CardShop>("/shop/{own}").SkinCardSlot->Id);

    const auto bought = Ask<Models::CratePurchaseResponse>("/shop/crates/black_crate", m_Form);
    const auto contents =
        Ask<Models::CrateContents>("/players/{own}/inventory/crates/" + *bought.CrateId + "/finish_open", m_Padding);
    EXPECT_EQ(contents.WeaponSkinCards.size() + contents.CharacterSkinCards.size(), 0u);
    EXPECT_EQ(contents.WeaponCards.size() + contents.CharacterCards.size(), 4u);
}
