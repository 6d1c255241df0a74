#pragma once

#include "economy/details/ItemInventoryUIViewController.h"

/// The screen of a character.
class CharacterInventoryUIViewController : public ItemInventoryUIViewController
{
public:
    CharacterInventoryUIViewController();

    /// The screen, or an empty reference while its scene isn't there.
    static Ref<CharacterInventoryUIViewController> Instance();

    /// Opens with a character.
    void ShowCharacter(const Models::Character& character) { Show(CatalogueItem(character)); }

    std::set<UITag> Tags() const override { return {UITag::Characters}; }

    DESCRIBE_AFTER(ItemInventoryUIViewController, CharacterInventoryUIViewController, OnSelectCharacter,
                   OnCharacterSpecialisationsPressed)

private:
    bool IsEquipped() const override;
    void OnSelectCharacter();
    void OnCharacterSpecialisationsPressed();
};
