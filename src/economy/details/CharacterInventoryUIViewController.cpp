#include "economy/details/CharacterInventoryUIViewController.h"

#include "core/text/LocalisationManager.h"
#include "economy/common/Notices.h"
#include "economy/inventory/InventoryUIViewController.h"
#include "engine/scene/ComponentClass.h"
#include "web/cache/GameDataManager.h"

CharacterInventoryUIViewController::CharacterInventoryUIViewController()
    : ItemInventoryUIViewController(ItemKind::Character, {"mainmenu.inventory.error.apply_character_skin",
                                                          "mainmenu.inventory.error.remove_character_skin"})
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
