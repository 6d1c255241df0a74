#pragma once

#include "engine/scene/Component.h"
#include "hud/scoreboards/Standings.h"

class StandingUIItem;
class Template;

/// A list of players on a scoreboard. Its rows are made as they are needed, and kept.
class StandingsTableUIItem : public Component
{
public:
    /// Shows these players and no others, and returns their rows.
    std::span<const Ref<StandingUIItem>> PopulateTable(const std::vector<Standing>& standings);

    DESCRIBE_AFTER(Component, StandingsTableUIItem, m_RowTemplate)

private:
    Asset<Template> m_RowTemplate;
    std::vector<Ref<StandingUIItem>> m_Rows;
};
