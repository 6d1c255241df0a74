#pragma once

#include "engine/scene/Component.h"

class Label;
class ProgressUIItem;
struct CardDescription;

/// Shows how far the player's cards go: towards the next level of an item, or towards a skin.
class CardProgressUIItem : public Component
{
public:
    /// Shows what cards are for, and those that the player holds.
    void Show(const CardDescription& cards);

    /// Shows another number of them.
    void SetHeld(int32_t cards);

    DESCRIBE_AFTER(Component, CardProgressUIItem, m_Progress, m_LevelLabel, m_ItemProgressGroup, m_SkinProgressGroup)

private:
    Ref<ProgressUIItem> m_Progress;
    Ref<Label> m_LevelLabel;
    Ref<SceneObject> m_ItemProgressGroup;
    Ref<SceneObject> m_SkinProgressGroup;
    int32_t m_CardsNeeded = 0;
};
