#pragma once

#include "engine/scene/Template.h"
#include "web/records/Shop.h"

class CardSequenceCardUIItem;

/// Lets the player draw the skin that he has won from among others: they are shown, turned over and shuffled, and the
/// card that he picks is always his.
class CardSequenceUIItem : public Component
{
public:
    /// What the service calls the two kinds of skins.
    static constexpr std::string_view CHARACTER_SKIN = "suit_skin";
    static constexpr std::string_view WEAPON_SKIN = "weapon_skin";

    /// Deals the winner to one slot, and to each other slot another of the possible skins.
    void Setup(const Models::TradeSkin& winner, std::vector<Models::TradeSkin> possible);

    /// Shows the cards, and calls back when the player has taken his skin.
    void ShowSequence(std::function<void()> onClose);

    /// Takes the player's choice.
    void OnPickCard(CardSequenceCardUIItem& picked);

    /// Takes the cards away.
    void Clear();

    /// From when on a skin that is won now counts as the player's.
    static DateTime GetAcquisitionDate();

    DESCRIBE_AFTER(Component, CardSequenceUIItem, m_View, m_CardPrefab, m_CardSlots, m_DoneButton, OnDoneClicked)

private:
    std::vector<Ref<CardSequenceCardUIItem>> Cards() const;
    Task StartSequence();
    Task StartRevealOthers();
    void OnDoneClicked();

    Ref<SceneObject> m_View;
    Asset<Template> m_CardPrefab;
    std::vector<Ref<SceneObject>> m_CardSlots;
    Ref<SceneObject> m_DoneButton;

    Models::TradeSkin m_WinnerId;
    Ref<CardSequenceCardUIItem> m_WinnerCard;
    bool m_IsPicked = false;
    std::function<void()> m_OnCloseAction;
};
