#pragma once

#include "engine/scene/Component.h"
#include "net/protocol/RoomEnumerations.h"

#include <map>

class BattleBarPlayerUIItem;
class Template;

/// A row of the players' pictures, which shows who is still in the fight.
class BattleBarUIItem : public Component
{
public:
    /// Shows the bar with all who are in the match.
    void Open();

    /// Hides and empties it.
    void Close();

    /// Shows how a player stands; one who is new gets his picture.
    void UpdateItem(uint8_t photonNumber);

    /// Takes a player's picture away.
    void RemoveItem(uint8_t photonNumber);

    DESCRIBE_AFTER(Component, BattleBarUIItem, m_TreatInfectedAsEliminated, m_BattleBarItemTemplate, m_TeamParents)

private:
    bool m_TreatInfectedAsEliminated = false;
    Asset<Template> m_BattleBarItemTemplate;
    std::map<TeamID, Ref<SceneObject>> m_TeamParents; ///< players of other teams go on the bar itself
    std::map<uint8_t, Ref<BattleBarPlayerUIItem>> m_BattleBarItems;
};
