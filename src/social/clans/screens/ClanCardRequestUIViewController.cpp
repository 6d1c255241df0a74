/*
 * Fills a picker with one card for each owned character, weapon and kit that has a catalogue
 * record, anew at each opening. Cards are kept between openings and handed out by place, so one is
 * made only when the list outgrows them. The accept button stays hidden until a card reports a
 * choice.
 */
#include "social/clans/screens/ClanCardRequestUIViewController.h"

#include "economy/inventory/InventoryItemUIItem.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/ToggleGroup.h"
#include "web/cache/GameDataManager.h"

void ClanCardRequestUIViewController::OnOpenStart()
{
    BaseUIViewController::OnOpenStart();
    m_AcceptButton->SetActive(false);
    // Without this the last opening's choice could stay lit while the accept button is hidden.
    m_InventoryGroup->TurnAllOff();
    for (const auto& card : m_Cards)
        card->Object().SetActive(false);

    // Counts across all three lists: 2 characters and 3 weapons take places 0 to 1 and 2 to 4. An
    // id without a record takes no place, so no gap arises.
    std::size_t count = 0;
    const auto list = [&](const auto& owned, const auto& catalogue, auto show) {
        for (const auto& [id, item] : owned)
            if (const auto record = catalogue.Find(id))
                (CardAt(count++).*show)(*record);
    };
    list(GameDataManager::InventoryCharacters, GameDataManager::Characters, &InventoryItemUIItem::SetCharacter);
    list(GameDataManager::InventoryWeapons, GameDataManager::Weapons, &InventoryItemUIItem::SetWeapon);
    list(GameDataManager::InventoryKits, GameDataManager::Kits, &InventoryItemUIItem::SetKit);
}

InventoryItemUIItem& ClanCardRequestUIViewController::CardAt(std::size_t place)
{
    // Places must be asked for in rising order: only the one just past the last card is made, and
    // at() throws for one further on.
    if (place == m_Cards.size())
    {
        const auto card = m_CardTemplate->Instantiate(m_InventoryContent)->Get<InventoryItemUIItem>();
        card->Toggle()->SetGroup(m_InventoryGroup);
        card->OnChosen.Add(this, &ClanCardRequestUIViewController::OnSelect);
        m_Cards.push_back(card);
    }
    return *m_Cards.at(place);
}

void ClanCardRequestUIViewController::OnSelect(const std::string&)
{
    m_AcceptButton->SetActive(true);
}

COMPONENT(ClanCardRequestUIViewController)
