#include "economy/details/CardUpgradeUIViewController.h"

#include "core/sound/AudioManager.h"
#include "core/text/IconAtlas.h"
#include "core/text/LocalisationManager.h"
#include "core/util/Over.h"
#include "economy/common/Notices.h"
#include "economy/details/ItemInventoryUIViewController.h"
#include "economy/inventory/InventoryUIViewController.h"
#include "economy/stats/InventoryCharacterStatsUIItem.h"
#include "economy/stats/InventoryWeaponStatsUIItem.h"
#include "engine/animation/Animator.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "menus/dock/DockNavUIViewController.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebRequestError.h"

static constexpr float SPEND_TIME = 1; ///< in seconds

static int32_t XpForLevel(int32_t level)
{
    const auto reward = GameDataManager::CardUpgradeXpValues.Find(level);
    return reward ? reward->XpValue : 0;
}

void CardUpgradeUIViewController::Setup(const CatalogueItem& item)
{
    m_Item = item;
    ++m_SetupCount;
    m_UpgradeDone = false;
    m_CurrentCardCount = item.Cards();
    m_CardCost = item.UpgradeCost().CardCost;

    m_CardName->SetText(item.Name);
    m_CardIcon->SetPicture(IconAtlas::GetIcon(item.Id));
    m_CardLevel->SetText(std::to_string(item.Level()));
    m_CardQuantity->SetText(std::to_string(m_CurrentCardCount));
}

void CardUpgradeUIViewController::Upgrade()
{
    const auto onUpgraded = [screen = Ref(this), item = *m_Item, setup = m_SetupCount,
                             session = GameDataManager::SessionToken] {
        if (session != GameDataManager::SessionToken)
            return; // the new login has brought it all
        if (screen)
            screen->OnUpgraded(item, setup);
        else
            GameDataManager::GainedExperience += XpForLevel(item.Level()); // for when the menus are back
    };
    const auto onRefused = [screen = Ref(this), kind = m_Item->Kind,
                            setup = m_SetupCount](const WebRequestError& error) {
        const bool isWeapon = kind == ItemKind::Weapon;
        Log::Error(Format(isWeapon ? "UpgradeWeapon Error: {0}" : "ERROR: {0}", error.ToString()));
        Notices::ToastError(error.Explain(LocalisationManager::Get(
            isWeapon ? "mainmenu.inventory.error.upgrade_weapon" : "mainmenu.inventory.error.upgrade_character")));
        if (screen)
            screen->OnRefused(setup);
    };
    m_Item->Upgrade(onUpgraded, onRefused);
}

void CardUpgradeUIViewController::OnUpgraded(const CatalogueItem& item, int setup)
{
    const int32_t xp = XpForLevel(item.Level());
    Notices::ShowBalances();
    InventoryUIViewController::Instance()->UpdateInventory();
    if (setup != m_SetupCount || !IsViewEnabled())
    {
        ItemInventoryUIViewController::Of(item.Kind)->UpdateDetails();
        return DockNavUIViewController::Instance()->GainXP(xp);
    }

    m_CardLevel->SetText(std::to_string(item.Level()));
    if (item.Kind == ItemKind::Weapon)
        m_WeaponStats->ShowUpgrade(*GameDataManager::Weapons.At(item.Id), item.Level());
    else
        m_CharacterStats->ShowUpgrade(item.Id, item.Level());

    m_XPGained += xp;
    m_XPGainText->SetText(Format("+{0}", xp));
    m_UpgradeAnimator->Set("CardUpgraded", true);
    AudioManager::Instance()->PlayGlobalSFX(m_Sound);
}

void CardUpgradeUIViewController::OnRefused(int setup)
{
    if (setup == m_SetupCount && IsViewEnabled())
        Close({}, true);
}

void CardUpgradeUIViewController::OnOpenStart()
{
    BaseUIViewController::OnOpenStart();
    ShowStats(false);
    Clear();
}

void CardUpgradeUIViewController::OnOpenFinish()
{
    BaseUIViewController::OnOpenFinish();
    StartTask(SpendCards(m_CurrentCardCount, m_CardCost));
}

void CardUpgradeUIViewController::OnCloseFinish()
{
    BaseUIViewController::OnCloseFinish();
    Clear();
    DockNavUIViewController::Instance()->GainXP(std::exchange(m_XPGained, 0));
}

void CardUpgradeUIViewController::ShowStats(bool isShown)
{
    m_StatContainer->SetActive(isShown);
}

void CardUpgradeUIViewController::Clear()
{
    StopAllTasks();
    m_CharacterStats->Reset();
    m_WeaponStats->Reset();
}

Task CardUpgradeUIViewController::SpendCards(int32_t held, int32_t cost)
{
    return Over(SPEND_TIME, [this, held, cost](float share) {
        const auto left = static_cast<int32_t>(std::floor(std::lerp(held, held - cost, share)));
        m_CardQuantity->SetText(std::to_string(left));
    });
}

void CardUpgradeUIViewController::OnDone()
{
    if (std::exchange(m_UpgradeDone, true))
        return;

    ItemInventoryUIViewController::Of(m_Item->Kind)->UpdateDetails();
    Close();
}

COMPONENT(CardUpgradeUIViewController)
