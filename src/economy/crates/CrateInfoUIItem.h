#pragma once

#include "engine/render/Texture.h"
#include "engine/scene/Template.h"
#include "web/records/Crates.h"

class CrateStand;
class Label;

/// Describes a type of crates: what it looks like, and what it holds in the player's league.
class CrateInfoUIItem : public Component
{
public:
    /// How long it takes to unlock a crate: in hours that have begun, or below one in minutes.
    static std::string TimeToUnlock(const Models::Crate& crate);

    /// Shows a type. The league is only named when the crate has nothing for the player's own.
    void SetupCrateInfo(const Models::Crate& crate, const std::string& leagueId);

    /// Takes the model away.
    void Clear();

    DESCRIBE_AFTER(Component, CrateInfoUIItem, m_Stand, m_NameLabel, m_LeagueLabel, m_ThoriumRangeLabel,
                   m_TotalCardsLabel, m_OpenTimeLabel, m_GuaranteedCards, m_GuaranteedCardPrefab, m_CardIcons)

private:
    void ShowGuaranteedCards(const Models::CrateLeague& terms);
    Asset<Texture> GetCardIcon(std::string_view rarity) const;

    Ref<CrateStand> m_Stand;
    Ref<Label> m_NameLabel;
    Ref<Label> m_LeagueLabel;
    Ref<Label> m_ThoriumRangeLabel;
    Ref<Label> m_TotalCardsLabel;
    Ref<Label> m_OpenTimeLabel;
    Ref<SceneObject> m_GuaranteedCards; ///< holds their rows
    Asset<Template> m_GuaranteedCardPrefab;
    std::vector<Asset<Texture>> m_CardIcons; ///< each named after its rarity; the first also stands for all others
};
