#include "economy/details/KitInventoryUIViewController.h"

#include "core/text/CatalogueTexts.h"
#include "core/text/LocalisationManager.h"
#include "economy/common/Notices.h"
#include "economy/common/Prices.h"
#include "economy/details/InventoryBasicInfoUIItem.h"
#include "economy/details/ItemPreviewUIItem.h"
#include "economy/inventory/InventoryUIViewController.h"
#include "economy/store/ThoriumModalUIViewController.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "menus/common/WhileAlive.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebClient.h"
#include "web/client/WebRequestError.h"

void KitInventoryUIViewController::ShowKit(std::shared_ptr<Models::Kit> kit)
{
    SelectedKit = std::move(kit);
    Open();
}

bool KitInventoryUIViewController::IsKitOwned() const
{
    return SelectedKit && GameDataManager::InventoryKits.Contains(SelectedKit->Id);
}

void KitInventoryUIViewController::OnOpenStart()
{
    BaseUIViewController::OnOpenStart();
    UpdateDetails();
    if (SelectedKit)
        m_Preview->Enter(SelectedKit->Prefab.value_or(""));
}

void KitInventoryUIViewController::OnCloseStart()
{
    BaseUIViewController::OnCloseStart();
    m_Preview->Leave();
}

void KitInventoryUIViewController::OnCloseFinish()
{
    BaseUIViewController::OnCloseFinish();
    m_BaseInfo->Clear();
    m_Preview->Reset();
}

void KitInventoryUIViewController::UpdateDetails()
{
    if (!SelectedKit)
        return;

    m_BaseInfo->SetInfo(*SelectedKit);
    m_UnlockedGroup->SetActive(!IsKitOwned());
    m_OwnedGroup->SetActive(IsKitOwned());
    m_EquipButton->SetActive(IsKitOwned() && GameDataManager::Loadout()->Kit->Id != SelectedKit->Id);
    m_KitNameLabel->SetText(CatalogueTexts::Name(SelectedKit->Name));
    Prices::ShowThorium(*m_PriceLabel, SelectedKit->Price, Prices::GROUPED);
}

void KitInventoryUIViewController::OnBuyPress()
{
    if (!ThoriumModalUIViewController::Require(SelectedKit->Price,
                                               WhileAlive(this, &KitInventoryUIViewController::OnBuyPress)))
        return;

    const auto onBought = [screen = Ref(this)] {
        if (screen)
        {
            screen->UpdateDetails();
            InventoryUIViewController::Instance()->UpdateInventory();
        }
        Notices::EndWait();
        Notices::Popup(LocalisationManager::Get("mainmenu.inventory.kit.purchased_successfully"));
    };
    const auto isBought = [id = SelectedKit->Id] { return GameDataManager::InventoryKits.Contains(id); };
    const auto onReply = [onBought, isBought, price = SelectedKit->Price](std::shared_ptr<Models::Inventory> reply) {
        if (!isBought()) // else he has tapped twice, and the service takes the price once
            GameDataManager::Profile()->Balance -= price;
        Notices::ShowBalances();
        if (!reply->Kits.empty())
            GameDataManager::InventoryKits = reply->Kits;
        onBought();
    };
    Notices::BeginWait("iap.status.purchasing");
    WebClient::BuyKit(GameDataManager::PlayerId, SelectedKit->Id.value(), onReply,
                      UnlessMade(isBought, onBought, Notices::EndWaitInError));
}

void KitInventoryUIViewController::OnSelectKit()
{
    GameDataManager::Loadout()->Kit = GameDataManager::InventoryKits.At(SelectedKit->Id.value());
    m_EquipButton->SetActive(false);
    Close();
    InventoryUIViewController::Instance()->UpdateLoadout();
}

COMPONENT(KitInventoryUIViewController)
