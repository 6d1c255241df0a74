#include "menus/dock/TopBarUIItem.h"

#include "core/settings/ItemSettings.h"
#include "core/text/GUIUtil.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "profile/gains/XPCounter.h"
#include "profile/pictures/ProfileIconManager.h"
#include "ui/widgets/ProgressUIItem.h"
#include "ui/widgets/TimedCounterUIItem.h"
#include "web/cache/GameDataManager.h"

static void ShowBalance(int balance, int& shown, Label& label, TimedCounterUIItem& counter)
{
    if (balance == shown)
        label.SetText(Format("{0}", balance));
    else
        counter.Setup(std::exchange(shown, balance), balance);
}

void TopBarUIItem::RememberBalances()
{
    if (const auto profile = GameDataManager::Profile())
    {
        m_CurrentCredits = profile->CreditBalance;
        m_CurrentThorium = profile->Balance;
    }
}

void TopBarUIItem::Refresh()
{
    const auto profile = GameDataManager::Profile();
    ShowBalance(profile->Balance, m_CurrentThorium, *m_ThoriumLabel, *m_ThoriumCounter);
    ShowBalance(profile->CreditBalance, m_CurrentCredits, *m_CreditsLabel, *m_CreditsCounter);
    UpdatePlayerInfo();
    UpdatePlayerName();
    ProfileIconManager::Instance()->GetProfileIcon(GameDataManager::PlayerId, m_ProfileIconTexture);
}

void TopBarUIItem::UpdatePlayerInfo()
{
    const auto profile = GameDataManager::Profile();
    const auto level = XPCounter::GetLevel(profile->Level);
    m_LevelProgress->SetProgress(profile->Xp - level.TotalXp, level.XpToNextLevel);
    m_LevelLabel->SetText(Format("{0}", profile->Level));
    m_MedalsLabel->SetText(Format("{0}", profile->Medals));

    const auto league = GameDataManager::GetLeagueName(profile->League);
    m_RankLabel->SetText(GUIUtil::FormatLeague(league));
    m_RankIcon->SetPicture(ItemSettings::GetLeagueIconSprite(league));
}

void TopBarUIItem::UpdatePlayerName()
{
    m_PlayerName->SetText(GameDataManager::PlayerName());
}

COMPONENT(TopBarUIItem)
