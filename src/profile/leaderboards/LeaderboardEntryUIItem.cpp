/*
 * Fills one row of a player ranking and opens the career page of its player when the row is
 * selected. Setup keeps a pointer to the entry, and OnEnable and OnSelect work from it later.
 * OnSelect reads it without a check, so Setup has to come first.
 */
#include "profile/leaderboards/LeaderboardEntryUIItem.h"

#include "core/settings/ItemSettings.h"
#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "profile/career/CareerUIViewController.h"
#include "profile/pictures/Flags.h"
#include "web/cache/GameDataManager.h"

// False until the first Setup, which lets OnEnable run on a row that has no entry yet.
bool LeaderboardEntryUIItem::IsOwn() const
{
    return m_PlayerInfo && m_PlayerInfo->Id == GameDataManager::PlayerId;
}

void LeaderboardEntryUIItem::Setup(int rank, const std::shared_ptr<Models::LeaderboardPlayerEntry>& entry)
{
    m_PlayerInfo = entry;
    if (IsOwn())
    {
        // The entry is shared, so its other holders see the newer values too. The rank stays as
        // given, even if the medals have changed since.
        const auto& profile = *GameDataManager::Profile();
        entry->Name = profile.Name;
        entry->Medals = profile.Medals;
        entry->Level = profile.Level;
    }

    m_RankLabel->SetText(Format("{0}", rank));
    m_NameLabel->SetText(entry->Name.value_or(""));
    m_LevelLabel->SetText(LocalisationManager::Get("global.level_x", entry->Level));
    m_MedalsLabel->SetText(Format("{0}", entry->Medals));
    m_LeagueIcon->SetPicture(ItemSettings::GetLeagueIconSprite(GameDataManager::GetLeagueName(entry->League)));
    m_ProfileIcon.Show(entry->Id.value_or(""), m_Avatar);
    if (m_FlagImage)
        m_FlagImage->SetPicture(FlagOf(entry->Country));
    m_Highlight->SetActive(IsOwn());
}

void LeaderboardEntryUIItem::OnEnable()
{
    Component::OnEnable();
    // The player's name may have changed while the row was hidden, with no new Setup to show it.
    if (IsOwn())
        m_NameLabel->SetText(GameDataManager::PlayerName());
}

void LeaderboardEntryUIItem::OnSelect()
{
    const auto career = CareerUIViewController::Instance();
    career->SetPlayerId(m_PlayerInfo->Id.value_or(""));
    career->Open();
}

COMPONENT(LeaderboardEntryUIItem)
