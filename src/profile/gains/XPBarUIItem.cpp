/*
 * Draws the experience of a match as two bars, one for what the player had and one that grows over
 * it. SetXPEarned has to come first: it sets the starting values and allows the sequence to run.
 * StartExpGain then advances a CountUp once a frame and keeps its own level number, so the profile
 * stays untouched. Disabling the bar ends the loop through m_EndSequence.
 */
#include "profile/gains/XPBarUIItem.h"

#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "profile/gains/CountUp.h"
#include "profile/gains/XPCounter.h"
#include "web/cache/GameDataManager.h"

/// How much of a level an amount of experience fills; the highest level is always full.
static float FillOf(const Models::XpLevel& level, int experience)
{
    if (level.XpToNextLevel <= 0)
        return 1;
    return static_cast<float>(experience - level.TotalXp) / static_cast<float>(level.XpToNextLevel);
}

void XPBarUIItem::SetXPEarned(int earned)
{
    const auto& profile = *GameDataManager::Profile();
    const auto level = XPCounter::GetLevel(profile.Level);
    // For a level that starts at 1000 and takes 500, a player with 1200 who earns 100 lacks 200. A
    // gain beyond the level gives 0.
    const int remaining = std::max(level.TotalXp + level.XpToNextLevel - earned - profile.Xp, 0);
    m_LevelText->SetText(LocalisationManager::Get("global.level_x_capped", profile.Level));
    m_XPRemainingText->SetText(LocalisationManager::Get("hud.xp_remaining", remaining));
    m_XPEarnedText->SetText("+0");
    m_ExistingXPBar->SetFill(FillOf(level, profile.Xp));
    m_EarnedXPBar->SetFill(FillOf(level, profile.Xp));
    m_EndSequence = false;
}

Task XPBarUIItem::StartExpGain(int earned)
{
    const int held = GameDataManager::Profile()->Xp;
    int number = GameDataManager::Profile()->Level;
    // The bar may go away during a wait, so the loop tests this reference before it reads any
    // member.
    const Ref<XPBarUIItem> self = this;
    for (CountUp count{0, earned, m_ProgressTime}; self && !m_EndSequence && !count.IsOver();)
    {
        const int counted = count.Step();
        auto level = GameDataManager::XpLevels.Find(number);
        // One frame may pass several levels, so this repeats until the count fits. The highest
        // level has to be left out, since FillOf always calls it full and the loop would step past
        // it.
        for (; level && level->XpToNextLevel > 0 && FillOf(*level, held + counted) >= 1;
             level = GameDataManager::XpLevels.Find(number))
        {
            m_LevelText->SetText(LocalisationManager::Get("global.level_x_capped", ++number));
            m_ExistingXPBar->SetFill(0);
            LevelUp();
        }
        if (!level)
            co_return Log::Warning(Format("Could not find XP Level: {0} in GameDataMAnager.XpLevels!", number));

        m_XPEarnedText->SetText(Format("+{0}", counted));
        m_EarnedXPBar->SetFill(FillOf(*level, held + counted));
        co_await EndOfFrame();
    }
}

void XPBarUIItem::LevelUp()
{
    if (m_LevelUpEffect)
        m_LevelUpEffect->SetActive(true);
}

void XPBarUIItem::OnDisable()
{
    Component::OnDisable();
    m_EndSequence = true;
}

COMPONENT(XPBarUIItem)
