#include "economy/details/CharacterInventoryUIViewController.h"

#include "core/text/LocalisationManager.h"
#include "economy/common/Notices.h"
#include "economy/inventory/InventoryUIViewController.h"
#include "engine/scene/ComponentClass.h"
#include "web/cache/GameDataManager.h"

CharacterInventoryUIViewController::CharacterInventoryUIViewController()
    : ItemInventoryUIViewController(ItemKind::Character,
                                    {"Sorry we couldn't update your character skin. Please try again.",
                                     "Sorry we couldn't remove your character skin. Please try again."})
{
}

Ref<CharacterInventoryUIViewController> CharacterInventoryUIViewController::Instance()
{
    return Of(ItemKind::Character).As<CharacterInventoryUIViewController>();
}

bool CharacterInventoryUIViewController::IsEquipped() const
{
    return GameDataManager::Loadout()->Character->Id == m_Item->Id;
}

void CharacterInventoryUIViewController::OnSelectCharacter()
{
    GameDataManager::Loadout()->Character = GameDataManager::InventoryCharacters.At(m_Item->Id);
    m_EquipButton->SetActive(false);
    Close();
    InventoryUIViewController::Instance()->UpdateLoadout();
}

void CharacterInventoryUIViewController::OnCharacterSpecialisationsPressed()
{
    Notices::Popup(LocalisationManager::Get("mainmenu.inventory.help_tip"));
}

COMPONENT(CharacterInventoryUIViewController)
