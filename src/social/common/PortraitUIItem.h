#pragma once

#include "engine/scene/Component.h"
#include "profile/pictures/PictureSlot.h"

class Image;

/// The picture of a player in a row or a line, which may come to show another one.
class PortraitUIItem : public Component
{
public:
    /// Shows a player's picture as soon as it is there.
    void Show(const std::string& playerId);

    /// Fetches that picture anew.
    void Refresh() const { m_ProfileIcon.Refresh(); }

    DESCRIBE_AFTER(Component, PortraitUIItem, m_ProfileIconTexture)

private:
    Ref<Image> m_ProfileIconTexture;
    PictureSlot m_ProfileIcon;
    std::string m_PlayerId;
};
