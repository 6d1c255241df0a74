#include "profile/career/CareerFiguresUIItem.h"

#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

void CareerFiguresUIItem::Show(const Models::Profile& profile)
{
    m_LegendaryLeagueGroup->SetActive(profile.PrestigeMedals > 0);
    Fill(m_LegendaryLeagueGroup, CareerFigures::Legendary(profile));
    Fill(m_General, CareerFigures::General(profile));
    Fill(m_Kills, CareerFigures::Kills(profile));
    Fill(m_Mayhem, CareerFigures::Mayhem(profile));
    Fill(m_Victims, CareerFigures::Victims(profile));
    Fill(m_TeamDeathmatch, CareerFigures::TeamDeathmatch(profile));
    Fill(m_Elimination, CareerFigures::Elimination(profile));
    Fill(m_Infection, CareerFigures::Infection(profile));

    const CareerFigures::MayhemTally tally(profile);
    const auto rows = m_Victims->Find("Rows")->Children();
    for (std::size_t kind = 0; kind < tally.Infected.size(); ++kind)
    {
        m_VictimBars.at(kind)->SetFill(tally.StackedShare(kind));
        rows.at(kind)->Find("Name")->Get<Label>()->SetTint(m_VictimBars.at(kind)->Tint());
    }
}

void CareerFiguresUIItem::Fill(const Ref<SceneObject>& pane, const CareerFigures::Figures& figures) const
{
    const auto holder = pane->Find("Rows");
    const auto rows = holder->Children();
    for (std::size_t index = 0; index < figures.size(); ++index)
    {
        const auto row = index < rows.size() ? rows[index] : m_RowTemplate->Instantiate(holder);
        row->Find("Name")->Get<Label>()->SetText(LocalisationManager::Get(figures[index].Key));
        row->Find("Value")->Get<Label>()->SetText(figures[index].Value);
    }
}

COMPONENT(CareerFiguresUIItem)
