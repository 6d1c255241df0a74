#include "economy/trade/CardSequenceCardUIItem.h"

#include "core/settings/ItemSettings.h"
#include "economy/trade/CardSequenceUIItem.h"
#include "engine/animation/Animator.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Image.h"

void CardSequenceCardUIItem::Setup(Ref<CardSequenceUIItem> sequence, const Models::TradeSkin& skin)
{
    m_CardSequence = sequence;
    ItemId = skin.ItemId;
    SkinId = skin.SkinId;
    const bool isSkin =
        skin.ItemType == CardSequenceUIItem::CHARACTER_SKIN || skin.ItemType == CardSequenceUIItem::WEAPON_SKIN;
    m_Icon->SetPicture(ItemSettings::GetIconSprite(Format(isSkin ? "{0}" : "{0}_keycard", SkinId)));
}

void CardSequenceCardUIItem::Reveal()
{
    m_Animator->Play("CardTradingReveal");
}

void CardSequenceCardUIItem::Hide()
{
    m_Animator->Play("CardTradingHide");
}

void CardSequenceCardUIItem::Chosen()
{
    m_Animator->Play("CardRevealChosen");
}

void CardSequenceCardUIItem::OnClick()
{
    m_CardSequence->OnPickCard(*this);
}

COMPONENT(CardSequenceCardUIItem)
