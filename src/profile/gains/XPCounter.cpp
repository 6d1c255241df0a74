/*
 * Moves the level bar a step each frame, from the profile's experience towards that plus the gain.
 * Reach raises the level by at most one a call, as soon as the shown amount fills it. When the
 * time is up the component disables itself, and OnDisable books the gain, just as when it is
 * disabled from outside.
 */
#include "profile/gains/XPCounter.h"

#include "engine/animation/Animator.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "profile/gains/CountUp.h"
#include "profile/gains/LevelUpUIViewController.h"
#include "ui/widgets/ProgressUIItem.h"
#include "web/cache/GameDataManager.h"

Models::XpLevel XPCounter::GetLevel(int level)
{
    if (const auto found = GameDataManager::XpLevels.Find(level))
        return *found;

    Log::Warning(Format("No such level as '{0}'", level));
    const auto below = GameDataManager::XpLevels.Find(level - 1);
    return below ? *below : Models::XpLevel{.TotalXp = GameDataManager::Profile()->Xp};
}

void XPCounter::Setup(int gained, bool actNow)
{
    // Books a count that is still running, which would be lost otherwise: with 50 under way and 30
    // new, the profile gets the 50 at once.
    Book();
    m_XPGained = gained;
    m_CurrentTime = 0;
    if (actNow)
        SetEnabled(true);
}

void XPCounter::OnUpdate()
{
    Component::OnUpdate();
    if (m_XPGained <= 0)
        return;

    const int held = GameDataManager::Profile()->Xp;
    // Can be rebuilt each frame, since the profile's experience stays the same until Book; only
    // the elapsed time is carried over.
    CountUp count{held, held + m_XPGained, m_CountdownTime, m_CurrentTime};
    Reach(count.Step());
    m_CurrentTime = count.Elapsed;
    if (count.IsOver())
        SetEnabled(false);
}

bool XPCounter::Reach(int experience) const
{
    auto& profile = *GameDataManager::Profile();
    const auto level = GetLevel(profile.Level);
    const int progress = experience - level.TotalXp;
    m_LevelProgress->SetProgress(progress, level.XpToNextLevel);
    if (level.XpToNextLevel <= 0 || progress < level.XpToNextLevel)
        return false;

    ++profile.Level;
    m_LevelText->SetText(Format("{0}", profile.Level));
    m_LevelUpDisplay->Set("LevelUp", true);
    LevelUpUIViewController::LevelUp(profile.Level);
    return true;
}

void XPCounter::Book()
{
    if (m_XPGained <= 0)
        return;

    auto& profile = *GameDataManager::Profile();
    profile.Xp += std::exchange(m_XPGained, 0);
    // Stops at a level missing from the table, for which GetLevel gives the one below: that is
    // full already, and would raise the level once more.
    for (bool hasRisen = true; hasRisen && GameDataManager::XpLevels.Contains(profile.Level);)
        hasRisen = Reach(profile.Xp);
}

void XPCounter::OnDisable()
{
    Component::OnDisable();
    Book();
}

COMPONENT(XPCounter)
