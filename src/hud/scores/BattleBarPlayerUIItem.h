#pragma once

#include "engine/scene/Component.h"

class BaseAvatar;
class PortraitUIItem;

/// A player's small picture on the battle bar, crossed out while he is out of the fight.
class BattleBarPlayerUIItem : public Component
{
public:
    /// Shows a player.
    void Initialize(const BaseAvatar& avatar) const;

    /// Crosses him out, or no longer.
    void SetEliminated(bool isEliminated) const { m_EliminatedIcon->SetActive(isEliminated); }

    DESCRIBE_AFTER(Component, BattleBarPlayerUIItem, m_Portrait, m_EliminatedIcon)

private:
    Ref<PortraitUIItem> m_Portrait;
    Ref<SceneObject> m_EliminatedIcon;
};
