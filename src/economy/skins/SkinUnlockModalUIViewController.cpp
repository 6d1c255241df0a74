#include "economy/skins/SkinUnlockModalUIViewController.h"

#include "core/text/LocalisationManager.h"
#include "economy/cards/CardBaseUIItem.h"
#include "economy/common/Notices.h"
#include "economy/common/Prices.h"
#include "economy/details/ItemInventoryUIViewController.h"
#include "economy/store/ThoriumModalUIViewController.h"
#include "engine/scene/ComponentClass.h"
#include "menus/common/WhileAlive.h"
#include "web/client/WebRequestError.h"

void SkinUnlockModalUIViewController::Setup(const CatalogueSkin& skin)
{
    m_Skin = skin;
    Prices::ShowThorium(*m_ThoriumCostLabel, skin.Price, Prices::WHITE);
    m_SkinCard->SetName(skin.Name);
    m_SkinCard->SetIcon(skin.Id);
    m_SkinCard->SetColors(skin.Rarity);
}

void SkinUnlockModalUIViewController::OnUnlockPressed()
{
    if (IsUnlocking(m_Skin) || !ThoriumModalUIViewController::Require(
                                   m_Skin.Price, WhileAlive(this, &SkinUnlockModalUIViewController::OnUnlockPressed)))
        return;

    const auto onUnlocked = [modal = Ref(this), skin = m_Skin] {
        if (modal)
            modal->SetUnlocking(skin, false);
        Notices::ShowBalances();
        Notices::Toast(LocalisationManager::Get("toast.buy_inventory.title"),
                       LocalisationManager::Get("toast.buy_inventory.message", skin.Name));
    };
    const auto onRefused = [modal = Ref(this), skin = m_Skin](const WebRequestError& error) {
        Log::Error(Format("ERROR: {0}", error.ToString()));
        Notices::Toast(LocalisationManager::Get("toast.error"), error.Explain(), Notices::FAILURE_TIME);
        if (modal)
            modal->SetUnlocking(skin, false);
    };
    SetUnlocking(m_Skin, true);
    m_Skin.Unlock(onUnlocked, onRefused);
    Close();
}

void SkinUnlockModalUIViewController::SetUnlocking(const CatalogueSkin& skin, bool isUnlocking)
{
    if (isUnlocking)
        m_Unanswered.emplace(skin.Kind, skin.Id);
    else
        m_Unanswered.erase({skin.Kind, skin.Id});

    const auto screen = ItemInventoryUIViewController::Of(skin.Kind);
    screen->UpdateSkins();
    screen->UpdateDetails(); // the thorium may no longer suffice for the next level
}

COMPONENT(SkinUnlockModalUIViewController)
