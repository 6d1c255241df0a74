#include "economy/crates/GuaranteedCardUIItem.h"

#include "core/text/GUIUtil.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

void GuaranteedCardUIItem::Setup(std::string_view rarity, int32_t count, Asset<Texture> icon)
{
    m_RarityLabel->SetText(GUIUtil::FormatRarity(rarity));
    m_CountLabel->SetText(Format("x{0}", count));
    m_Icon->SetPicture(std::move(icon));
}

COMPONENT(GuaranteedCardUIItem)
