#pragma once

#include "engine/render/Colour.h"
#include "engine/scene/Component.h"
#include "hud/scoreboards/Standings.h"

class Image;
class Label;
class PortraitUIItem;

/// What the rows of all scoreboards show. That of the local player is marked, that of one who has left is faint.
class StandingUIItem : public Component
{
public:
    /// Shows a player; every other row has the alternate colour.
    virtual void SetValues(const Standing& standing, bool useAlternateColor);

    DESCRIBE_AFTER(Component, StandingUIItem, m_PlayerNameText, m_KillsText, m_BackgroundImage, m_Color,
                   m_AlternateColor, m_Highlight, m_Portrait)

private:
    Ref<Label> m_PlayerNameText;
    Ref<Label> m_KillsText;
    Ref<Image> m_BackgroundImage;
    Colour m_Color;
    Colour m_AlternateColor{0.5f, 0.5f, 0.5f, 1};
    Ref<SceneObject> m_Highlight;
    Ref<PortraitUIItem> m_Portrait;
};
