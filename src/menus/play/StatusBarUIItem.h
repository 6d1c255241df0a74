#pragma once

#include "engine/scene/Component.h"

class Image;
class Label;

/// Tells where the player plays and with how many, and in which league.
class StatusBarUIItem : public Component
{
public:
    /// Each shows its value as it is now.
    void UpdateRegionLabel();
    void UpdatePlayerCountLabel();
    void UpdateMedalLabel();
    void UpdateLeagueLabel();

    DESCRIBE_AFTER(Component, StatusBarUIItem, m_MedalCountText, m_LeagueText, m_LeagueIcon, m_RegionText,
                   m_PlayersText, OnChangeRegionPressed, OnLeagueMedalsPressed)

private:
    void OnChangeRegionPressed();
    void OnLeagueMedalsPressed();

    Ref<Label> m_MedalCountText;
    Ref<Label> m_LeagueText;
    Ref<Image> m_LeagueIcon;
    Ref<Label> m_RegionText;
    Ref<Label> m_PlayersText;
};
