#include "diagnostics/clans/ClanForm.h"

#include "engine/base/Format.h"
#include "engine/gui/Gui.h"

static constexpr float MOST_MEDALS = 5000;

void ClanForm::DrawText(std::string_view caption, std::string& text)
{
    const auto row = Gui::Row();
    Gui::Label(caption);
    Gui::TextField(text);
}

static void DrawMedals(int32_t& medals)
{
    const auto row = Gui::Row();
    Gui::Label(Format("Medal Limit:{0}", medals));
    if (auto value = static_cast<float>(medals); Gui::Slider(value, 0, MOST_MEDALS))
        medals = static_cast<int32_t>(value);
}

static void DrawType(ClanInviteType& type)
{
    std::vector<std::string> names;
    for (const auto& [name, value] : ENUM_ENTRIES<ClanInviteType>)
        names.emplace_back(name);

    const auto row = Gui::Row();
    Gui::Label("Type");
    if (auto chosen = static_cast<int>(type); Gui::SelectionGrid(chosen, names, static_cast<int>(names.size())))
        type = static_cast<ClanInviteType>(chosen);
}

void ClanForm::DrawTerms(std::string& motto, int32_t& medalsRequired, ClanInviteType& inviteType)
{
    DrawText("Motto", motto);
    DrawMedals(medalsRequired);
    DrawType(inviteType);
}
