#include "profile/career/CareerLoadoutUIItem.h"

#include "core/text/CatalogueTexts.h"
#include "core/text/LocalisationManager.h"
#include "economy/cards/CardBaseUIItem.h"
#include "economy/common/Notices.h"
#include "economy/inventory/InventoryUIViewController.h"
#include "economy/items/CatalogueItem.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "menus/preview/PlayerAvatarViewController.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebClient.h"
#include "web/client/WebRequestError.h"

/// Shows a character or weapon in its skin. What the game doesn't know has no card, lest another player's stay there.
static void ShowItem(const CareerLoadoutUIItem::Slot& slot, ItemKind kind, const auto& part)
{
    const auto item = part ? CatalogueItem::Find(kind, part->Id) : std::nullopt;
    slot.Card->Object().SetActive(item.has_value());
    if (!item)
        return;

    const auto skin = CatalogueSkin::Find(kind, part->SkinId);
    slot.Card->SetName(item->Name);
    slot.Card->SetIcon(skin ? skin->Id : item->Id);
    slot.Card->SetColors(skin ? skin->Rarity : Rarity::Common);
    slot.Card->SetRarityLabel(skin ? skin->Name : LocalisationManager::Get("global.skin.default"));
    slot.Level->SetText(Format("{0}", part->Level));
}

static void TellOfCopy(std::string message)
{
    Notices::Toast(LocalisationManager::Get("window.career.notif_inventory.title"), std::move(message));
}

void CareerLoadoutUIItem::Show(const std::shared_ptr<Models::Loadout>& loadout, bool isOwn)
{
    m_Loadout = loadout ? *loadout : Models::Loadout();
    m_CopyLoadoutButton->SetActive(!isOwn && GameDataManager::IsLoadoutInInventory(m_Loadout));
    ShowItem(m_Character, ItemKind::Character, m_Loadout.Character);
    ShowItem(m_PrimaryWeapon, ItemKind::Weapon, m_Loadout.PrimaryWeapon);
    ShowItem(m_SecondaryWeapon, ItemKind::Weapon, m_Loadout.SecondaryWeapon);

    const auto kit = m_Loadout.Kit ? GameDataManager::Kits.Find(m_Loadout.Kit->Id) : nullptr;
    m_Kit->Object().SetActive(kit != nullptr);
    if (!kit)
        return;
    m_Kit->SetName(CatalogueTexts::Name(kit->Name));
    m_Kit->SetIcon(*kit->Id);
    m_Kit->SetColors(Rarity::None);
}

void CareerLoadoutUIItem::OnCopyLoadout()
{
    const auto tell = [] { TellOfCopy(LocalisationManager::Get("window.career.notif_inventory.ok")); };
    const auto take = [=, copy = m_Loadout, own = GameDataManager::Loadout()](const std::string&) {
        *own = copy;
        GameDataManager::RefreshLoadout(); // the player's own items, at their levels and in their skins
        tell();
        if (const auto inventory = InventoryUIViewController::Instance())
        {
            inventory->LoadoutSnapshot();
            inventory->UpdateInventory();
        }
        if (const auto avatar = PlayerAvatarViewController::Instance())
            avatar->UpdatePlayerAvatar();
    };
    const auto onError = [](const WebRequestError& error) {
        TellOfCopy(error.Explain(LocalisationManager::Get("window.career.notif_inventory.error")));
    };
    const auto isCopied = [copy = m_Loadout] { return GameDataManager::Loadout()->HasSameItems(copy); };
    WebClient::SetPlayerLoadout(GameDataManager::PlayerId, m_Loadout, take, UnlessMade(isCopied, tell, onError));
    m_CopyLoadoutButton->SetActive(false);
}

COMPONENT(CareerLoadoutUIItem)
