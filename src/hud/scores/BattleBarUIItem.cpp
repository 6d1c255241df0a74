/*
 * Keeps one picture per player number. Opening, spawning and dying all go through the same update,
 * which makes the picture if it is missing and then sets its cross; closing destroys all of them,
 * so the next opening starts afresh.
 */
#include "hud/scores/BattleBarUIItem.h"

#include "avatar/players/BaseAvatar.h"
#include "core/flow/GameManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "hud/scores/BattleBarPlayerUIItem.h"

void BattleBarUIItem::Open()
{
    Object().SetActive(true);
    for (const auto& [number, avatar] : GameManager::GameState()->Avatars)
        UpdateItem(number);
}

void BattleBarUIItem::Close()
{
    Object().SetActive(false);
    // Empties the map before the objects are destroyed, so that it holds no picture that is gone.
    for (const auto& [number, item] : std::exchange(m_BattleBarItems, {}))
        item->Object().Destroy();
}

void BattleBarUIItem::UpdateItem(uint8_t photonNumber)
{
    const auto avatar = GameManager::GameState()->FindAvatar(photonNumber);
    if (!avatar)
        return;
    // Makes an empty entry for a new number, which the block below fills. The parent is chosen
    // only then, by the team he has at that moment.
    auto& item = m_BattleBarItems[photonNumber];
    if (!item)
    {
        const auto side = m_TeamParents.find(avatar->Team());
        const auto parent = side != m_TeamParents.end() ? side->second : Ref<SceneObject>(&Object());
        item = m_BattleBarItemTemplate->Instantiate(parent)->Get<BattleBarPlayerUIItem>();
        item->Initialize(*avatar);
    }
    // Set on each update, so a respawn takes the cross off again.
    item->SetEliminated(avatar->IsDead || (m_TreatInfectedAsEliminated && avatar->Team() == TeamID::Infected));
}

void BattleBarUIItem::RemoveItem(uint8_t photonNumber)
{
    // A number without a picture yields nothing, and nothing happens.
    if (const auto item = m_BattleBarItems.extract(photonNumber))
        item.mapped()->Object().Destroy();
}

COMPONENT(BattleBarUIItem)
