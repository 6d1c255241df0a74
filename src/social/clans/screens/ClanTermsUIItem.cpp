/*
 * Edits the motto, medal limit and invite type for both the founding of a clan and the change of
 * its terms. Show must come first, as it sets the starting values. The medal limit lives twice, as
 * a number moved by the step buttons and as text in its field, and callers choose which to read.
 */
#include "social/clans/screens/ClanTermsUIItem.h"

#include "core/text/LocalisationManager.h"
#include "engine/base/ParseNumber.h"
#include "engine/base/Utf.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Toggle.h"
#include "ui/modals/PopupModalUIViewController.h"
#include "web/records/SharedRules.h"

// Medals added or taken by one step.
static constexpr int32_t MEDAL_STEP = 50;

void ClanTermsUIItem::Show(const std::string& motto, int32_t medalsRequired, ClanInviteType inviteType)
{
    m_MottoField->SetLimit(SharedRules::LONGEST_MOTTO);
    m_MottoField->SetText(motto);
    m_MedalLimit = medalsRequired;
    m_MedalLimitField->SetText(std::to_string(m_MedalLimit));
    for (const auto& [type, toggle] : m_InviteTypes)
        toggle->SetOn(type == inviteType);
}

void ClanTermsUIItem::OnStepLimit(int steps)
{
    // From 100, two steps up give 200; three down would give -50 and stop at the minimum. The
    // minimum must not exceed the maximum, or std::clamp is undefined.
    m_MedalLimit = std::clamp(m_MedalLimit + steps * MEDAL_STEP, m_MinimumMedalLimit, m_MaximumMedalLimit);
    m_MedalLimitField->SetText(std::to_string(m_MedalLimit));
}

bool ClanTermsUIItem::CheckMotto() const
{
    // Counted in UTF-16 units, not bytes or visible characters: an emoji outside the basic plane
    // counts as 2.
    if (Utf16Length(Motto()) <= SharedRules::LONGEST_MOTTO)
        return true;
    PopupModalUIViewController::Instance()->ShowMessage(
        LocalisationManager::Get("mainmenu.clans.clan_motto_limitation"));
    // The cut text stays in the field for the player to look over, and the caller stops, so a
    // shortened motto isn't sent unseen.
    m_MottoField->SetText(std::string(TruncateUtf16(Motto(), SharedRules::LONGEST_MOTTO)));
    return false;
}

std::optional<int32_t> ClanTermsUIItem::ReadMedals() const
{
    const std::string text(Trim(m_MedalLimitField->Text()));
    const auto medals = ParseNumber<int32_t>(text);
    if (!medals)
        Log::Warning(Format("{0} is not a number!", text));
    return medals;
}

std::string ClanTermsUIItem::Motto() const
{
    return m_MottoField->Text();
}

ClanInviteType ClanTermsUIItem::InviteType() const
{
    // With several toggles on, the lowest type wins, as the map is ordered by it; with none on,
    // the clan is open.
    const auto chosen = std::ranges::find_if(m_InviteTypes, [](const auto& each) { return each.second->IsOn(); });
    return chosen == m_InviteTypes.end() ? ClanInviteType::Open : chosen->first;
}

COMPONENT(ClanTermsUIItem)
