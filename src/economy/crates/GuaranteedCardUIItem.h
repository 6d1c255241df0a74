#pragma once

#include "engine/scene/Asset.h"
#include "engine/scene/Component.h"

class Image;
class Label;
class Texture;

/// Tells of cards of one rarity that a crate is sure to hold.
class GuaranteedCardUIItem : public Component
{
public:
    /// Shows so many cards of a rarity.
    void Setup(std::string_view rarity, int32_t count, Asset<Texture> icon);

    DESCRIBE_AFTER(Component, GuaranteedCardUIItem, m_RarityLabel, m_CountLabel, m_Icon)

private:
    Ref<Label> m_RarityLabel;
    Ref<Label> m_CountLabel;
    Ref<Image> m_Icon;
};
