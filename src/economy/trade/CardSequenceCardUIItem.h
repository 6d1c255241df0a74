#pragma once

#include "engine/scene/Component.h"
#include "web/records/Shop.h"

class Animator;
class CardSequenceUIItem;
class Image;

/// One of the cards from which the player draws a skin.
class CardSequenceCardUIItem : public Component
{
public:
    std::optional<std::string> ItemId;
    std::optional<std::string> SkinId;

    /// Shows a skin, and tells a sequence when it is picked.
    void Setup(Ref<CardSequenceUIItem> sequence, const Models::TradeSkin& skin);

    /// Turn its face up, down, or up as that of the card which the player gets.
    void Reveal();
    void Hide();
    void Chosen();

    DESCRIBE_AFTER(Component, CardSequenceCardUIItem, m_Icon, m_Animator, OnClick)

private:
    void OnClick();

    Ref<Image> m_Icon;
    Ref<Animator> m_Animator;
    Ref<CardSequenceUIItem> m_CardSequence;
};
