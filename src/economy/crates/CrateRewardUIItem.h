#pragma once

#include "economy/crates/CrateReward.h"
#include "engine/render/Texture.h"
#include "engine/scene/Component.h"

class CardBaseUIItem;
class CardProgressUIItem;
class Image;
class Label;

/// Shows one reward out of a crate: its card, and how much of it the player has.
class CrateRewardUIItem : public Component
{
public:
    /// Shows a reward, marked if it is new to the player.
    void Show(const CrateReward& reward, bool isNew);

    /// Shows the player's balance, or the cards that he holds.
    void SetHeld(int32_t held);

    DESCRIBE_AFTER(Component, CrateRewardUIItem, m_Card, m_NewMarker, m_RarityLabel, m_CountLabel, m_NameLabel,
                   m_TypeLabel, m_ResourceGroup, m_ResourceLabel, m_ResourceIcon, m_BalanceLabel, m_ThoriumIcon,
                   m_CreditIcon, m_ItemGroup, m_ItemProgress)

private:
    void ShowResource(const CrateReward& reward);
    void ShowCards(const CrateReward& reward);

    Ref<CardBaseUIItem> m_Card;
    Ref<SceneObject> m_NewMarker;
    Ref<Label> m_RarityLabel;
    Ref<Label> m_CountLabel;
    Ref<Label> m_NameLabel;
    Ref<Label> m_TypeLabel;

    Ref<SceneObject> m_ResourceGroup; ///< for thorium and credits
    Ref<Label> m_ResourceLabel;
    Ref<Image> m_ResourceIcon;
    Ref<Label> m_BalanceLabel;
    Asset<Texture> m_ThoriumIcon;
    Asset<Texture> m_CreditIcon;

    Ref<SceneObject> m_ItemGroup; ///< for cards
    Ref<CardProgressUIItem> m_ItemProgress;
};
