#include "economy/details/WeaponInventoryUIViewController.h"

#include "core/flow/GameManager.h"
#include "core/text/CatalogueTexts.h"
#include "core/text/LocalisationManager.h"
#include "core/util/Extensions.h"
#include "economy/common/Notices.h"
#include "economy/inventory/EquipWeaponUIViewController.h"
#include "economy/inventory/InventoryUIViewController.h"
#include "economy/inventory/InventoryWeaponSlotUIItem.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "menus/common/RoomEntry.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebClient.h"
#include "web/client/WebRequestError.h"

WeaponInventoryUIViewController::WeaponInventoryUIViewController()
    : ItemInventoryUIViewController(ItemKind::Weapon, {"mainmenu.inventory.error.apply_weapon_skin",
                                                       "mainmenu.inventory.error.remove_weapon_skin"})
{
}

Ref<WeaponInventoryUIViewController> WeaponInventoryUIViewController::Instance()
{
    return Of(ItemKind::Weapon).As<WeaponInventoryUIViewController>();
}

std::shared_ptr<Models::Weapon> WeaponInventoryUIViewController::SelectedWeapon() const
{
    return m_Item ? GameDataManager::Weapons.Find(m_Item->Id) : nullptr;
}

void WeaponInventoryUIViewController::OnOpenStart()
{
    ItemInventoryUIViewController::OnOpenStart();
    m_LoadingShootingRange = false;
}

bool WeaponInventoryUIViewController::IsEquipped() const
{
    const auto& loadout = *GameDataManager::Loadout();
    return IsWeaponOwned() && (loadout.PrimaryWeapon->Id == m_Item->Id || loadout.SecondaryWeapon->Id == m_Item->Id);
}

static std::string TypeToString(const std::string& type)
{
    if (type == "assaultrifle")
        return LocalisationManager::Get("global.weapon_category.assault_rifle");
    if (type == "sniperrifle")
        return LocalisationManager::Get("global.weapon_category.sniper_rifle");

    Log::Info("Unknown weapon type " + type);
    return CatalogueTexts::Name(Extensions::Capitalize(type));
}

void WeaponInventoryUIViewController::ShowParticulars()
{
    m_SwapButton->SetActive(IsEquipped());
    m_WeaponCategoryLabel->SetText(TypeToString(SelectedWeapon()->Type.value_or("")));
}

void WeaponInventoryUIViewController::OnWeaponBuyPress()
{
    const auto onBought = [screen = Ref(this)] {
        if (screen)
        {
            screen->UpdateDetails();
            screen->UpdateSkins();
        }
        Notices::EndWait();
        Notices::Popup(LocalisationManager::Get("iap.status.purchase_complete"));
    };
    const auto onReply = [onBought](std::shared_ptr<Models::Inventory> reply) {
        CatalogueItem::TakeOwned(ItemKind::Weapon, *reply);
        onBought();
    };
    const auto isBought = [item = *m_Item] { return item.IsOwned(); };
    Notices::BeginWait("iap.status.purchasing");
    WebClient::BuyWeapon(GameDataManager::PlayerId, m_Item->Id, onReply,
                         UnlessMade(isBought, onBought, Notices::EndWaitInError));
}

void WeaponInventoryUIViewController::TryWeapon()
{
    if (RoomEntry::RefuseInParty("mainmenu.inventory.training_ground_is_off_limits"))
        return;
    if (!m_Item || std::exchange(m_LoadingShootingRange, true))
        return;

    UpdateSkin(); // the screen ends with its scene, without closing
    const auto loadout = std::make_shared<Models::Loadout>(*GameDataManager::Loadout());
    loadout->PrimaryWeapon = std::make_shared<Models::LoadoutWeapon>(m_Item->Id, m_Item->Level(), m_Item->SkinId());
    GameManager::Instance()->LoadTrainingGround(loadout, SpawnPointType::TrainingShootingRange);
}

void WeaponInventoryUIViewController::OnSelectWeapon()
{
    if (GameDataManager::GetWeaponType(m_Item->Id) != WeaponType::Melee)
        return EquipWeaponUIViewController::Instance()->Open();
    InventoryWeaponSlotUIItem::Equip(WeaponSlotType::MeleeWeapon, m_Item->Id); // there is only one place for it
    Close();
}

void WeaponInventoryUIViewController::OnSwapWeapons()
{
    auto& loadout = *GameDataManager::Loadout();
    std::swap(loadout.PrimaryWeapon, loadout.SecondaryWeapon);
    InventoryUIViewController::Instance()->UpdateLoadout();
    Close();
}

COMPONENT(WeaponInventoryUIViewController)
