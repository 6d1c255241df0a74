#pragma once

#include "engine/scene/Asset.h"
#include "engine/scene/Component.h"
#include "profile/career/CareerFigures.h"

class Image;
class Template;

/// The panes of a career that hold its numbers.
class CareerFiguresUIItem : public Component
{
public:
    /// Shows those of a player.
    void Show(const Models::Profile& profile);

    DESCRIBE_AFTER(Component, CareerFiguresUIItem, m_RowTemplate, m_LegendaryLeagueGroup, m_General, m_Kills, m_Mayhem,
                   m_Victims, m_TeamDeathmatch, m_Elimination, m_Infection, m_VictimBars)

private:
    /// Fills the rows of a pane, which it makes the first time.
    void Fill(const Ref<SceneObject>& pane, const CareerFigures::Figures& figures) const;

    Asset<Template> m_RowTemplate;           ///< has the labels `Name` and `Value`
    Ref<SceneObject> m_LegendaryLeagueGroup; ///< each pane has its rows below `Rows`
    Ref<SceneObject> m_General;
    Ref<SceneObject> m_Kills;
    Ref<SceneObject> m_Mayhem;
    Ref<SceneObject> m_Victims;
    Ref<SceneObject> m_TeamDeathmatch;
    Ref<SceneObject> m_Elimination;
    Ref<SceneObject> m_Infection;
    std::vector<Ref<Image>> m_VictimBars; ///< one for each kind of the infected; its row takes on its colour
};
