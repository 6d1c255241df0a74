#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/Image.h"

class Label;

/// A league on the ladder, with the medals that it takes.
class LeagueStepUIItem : public Component
{
public:
    /// Shows a league.
    void Setup(const std::string& leagueId, int medals);

    /// Shows its name in the player's language, and whether he has enough medals for it.
    void UpdateStep();

    DESCRIBE_AFTER(Component, LeagueStepUIItem, m_LeagueIcon, m_LeagueName, m_LeagueMedals, m_Background, m_Locked,
                   m_Unlocked)

private:
    Ref<Image> m_LeagueIcon;
    Ref<Label> m_LeagueName;
    Ref<Label> m_LeagueMedals;
    Ref<Image> m_Background;
    Colour m_Locked;
    Colour m_Unlocked;

    std::string m_LeagueId;
    int m_MedalLimit = 0;
};
