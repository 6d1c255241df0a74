#include "economy/crates/CrateInfoUIItem.h"

#include "core/text/CatalogueTexts.h"
#include "core/text/GUIUtil.h"
#include "core/text/LocalisationManager.h"
#include "economy/common/Prices.h"
#include "economy/crates/CrateStand.h"
#include "economy/crates/GuaranteedCardUIItem.h"
#include "engine/base/Utf.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"

static constexpr int HOUR = 3600; ///< in seconds
static const std::string CARD_ICON_PREFIX = "cardsicon";

std::string CrateInfoUIItem::TimeToUnlock(const Models::Crate& crate)
{
    const auto seconds = static_cast<int>(crate.UnlockSeconds);
    return seconds < HOUR ? GUIUtil::FormatTimeHM(seconds) : GUIUtil::FormatTimeH(seconds + HOUR - 1);
}

void CrateInfoUIItem::SetupCrateInfo(const Models::Crate& crate, const std::string& leagueId)
{
    m_Stand->SetCrate(crate.Id.value_or(""));
    m_NameLabel->SetText(LocalisationManager::Get("window.crate_opening.x_crate", CatalogueTexts::Name(crate.Name)));
    m_OpenTimeLabel->SetText(TimeToUnlock(crate));

    const auto terms = Prices::TermsOf(crate);
    m_LeagueLabel->SetText(GUIUtil::FormatLeague(terms ? terms->Key.value_or("") : leagueId));
    if (!terms)
        return Log::Warning(Format("[Crate] Missing League {0} from crate {1}", leagueId, crate.Id));

    const auto& range = terms->ThoriumRange;
    m_ThoriumRangeLabel->SetText(range.size() >= 2 ? Format("{0}-{1}", range[0], range[1]) : "");
    m_TotalCardsLabel->SetText(std::to_string(terms->TotalCards));
    ShowGuaranteedCards(*terms);
}

void CrateInfoUIItem::Clear()
{
    m_Stand->Clear();
}

void CrateInfoUIItem::ShowGuaranteedCards(const Models::CrateLeague& terms)
{
    for (const auto& row : m_GuaranteedCards->GetAllBelow<GuaranteedCardUIItem>(Which::All))
        row->Object().Destroy();

    for (const auto& cards : terms.GuaranteedCards)
    {
        const auto rarity = cards->Type.value_or("");
        const auto row = m_GuaranteedCardPrefab->Instantiate(m_GuaranteedCards)->Get<GuaranteedCardUIItem>();
        row->Setup(rarity, cards->Quantity, GetCardIcon(rarity));
    }
    m_GuaranteedCards->SetActive(!terms.GuaranteedCards.empty());
}

Asset<Texture> CrateInfoUIItem::GetCardIcon(std::string_view rarity) const
{
    const auto ending = "/" + CARD_ICON_PREFIX + ToLower(rarity);
    const auto found =
        std::ranges::find_if(m_CardIcons, [&](const auto& icon) { return ToLower(icon->Name).ends_with(ending); });
    return found != m_CardIcons.end() ? *found : m_CardIcons.at(0);
}

COMPONENT(CrateInfoUIItem)
