/*
 * Checks in each frame whether gains wait in GameDataManager, and counts them in once the top bar
 * is seen. PostGameCheck starts one Play task for each kind of gain, which shows its badge for a
 * while and then runs the countdown. Experience is handed to the XPCounter, while medals and
 * crates are booked here. The level-up screen gets its turn after all gains, and MissedGains is
 * asked only when nothing waits. Gains that aren't booked yet stay in GameDataManager, so an
 * interrupted count can start again.
 */
#include "profile/gains/PostGameUIItem.h"

#include "core/settings/ItemSettings.h"
#include "core/text/GUIUtil.h"
#include "engine/animation/Animator.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Navigation.h"
#include "engine/ui/Selectable.h"
#include "menus/dock/MainMenuUIVIewController.h"
#include "profile/gains/CountUp.h"
#include "profile/gains/LevelUpUIViewController.h"
#include "profile/gains/MissedGains.h"
#include "profile/gains/XPCounter.h"
#include "web/cache/GameDataManager.h"

/// The league of a player with so many medals.
static std::string LeagueAt(int medals)
{
    // Finds the highest minimum that the medals reach, whatever the order of the leagues. With
    // minimums of 0, 100 and 300, 150 medals give the league at 100; if none is reached, it stays
    // "none".
    std::string reached = "none";
    int limit = 0;
    for (const auto& [id, league] : GameDataManager::Leagues)
        if (league->MinimumMedals >= limit && league->MinimumMedals <= medals)
        {
            reached = id;
            limit = league->MinimumMedals;
        }
    return reached;
}

void PostGameUIItem::PostGameCheck()
{
    if (m_PlayGainAnimation != 0)
        return;

    const int experience = GameDataManager::GainedExperience;
    m_ExperienceGroup->SetActive(experience > 0);
    m_ExperienceGainText->SetText(Format("{0}", experience));
    if (experience > 0)
        StartTask(Play(StartCountdownExperience()));

    const int medals = GameDataManager::GainedMedals;
    // The badge depends on what would be left, the count doesn't: with 20 medals and a loss of 30
    // no badge is shown, but the medals still run down to 0.
    m_MedalGroup->SetActive(medals != 0 && GameDataManager::Profile()->Medals + medals > 0);
    m_MedalGainText->SetText(Format("{0}", medals));
    if (medals != 0)
        StartTask(Play(StartCountdownMedals()));

    const auto& crateType = GameDataManager::GainedCrateType;
    m_CrateGroup->SetActive(!crateType.empty());
    if (!crateType.empty())
        m_CratePicture->SetPicture(ItemSettings::GetIconSprite(crateType));
    // OnUpdate makes the same test for hasGained. If it took a type that is refused here, the gain
    // would never be cleared and would be checked again and again.
    if (GameDataManager::Crates.Contains(crateType))
        StartTask(Play(StartCountdownToCrate()));

    if (m_PlayGainAnimation > 0)
        m_PostGameAnimator->Set("PostGameGain", true);
}

void PostGameUIItem::OnUpdate()
{
    Component::OnUpdate();
    const bool hasGained = GameDataManager::GainedExperience > 0 || GameDataManager::GainedMedals != 0 ||
                           GameDataManager::Crates.Contains(GameDataManager::GainedCrateType);
    // The experience task ends as soon as it has handed over its amount, so the counter has to be
    // asked as well.
    const bool isBusy = m_PlayGainAnimation > 0 || m_XPCounter->IsCounting();
    if (!hasGained && !LevelUpUIViewController::IsDue())
    {
        if (!isBusy && IsTopBarSeen()) // what an upgrade has brought is counted once its screen is closed
            MissedGains::Look();
        return;
    }

    if (!IsTopBarSeen())
        Interrupt(); // the next match may be loading
    else if (isBusy)
        return;
    else if (hasGained)
        PostGameCheck();
    else
        LevelUpUIViewController::Instance()->OpenIfUnlocked();
}

bool PostGameUIItem::IsTopBarSeen() const
{
    return Navigation::Reaches(m_MedalText->Object().GetAbove<Selectable>());
}

void PostGameUIItem::OnCreate()
{
    Component::OnCreate();
    GameDataManager::OnLoggedIn.Add(this, &PostGameUIItem::DropGains);
}

void PostGameUIItem::Interrupt()
{
    StopAllTasks();
    // A stopped task never gets to its own decrement, so without this the item would stay busy for
    // good.
    m_PlayGainAnimation = 0;
}

void PostGameUIItem::DropGains()
{
    Interrupt();
    // Cancelled rather than booked, or the old gain would be added to the profile that the login
    // brought.
    m_XPCounter->Cancel();
    LevelUpUIViewController::Forget();
    GameDataManager::GainedExperience = 0;
    GameDataManager::GainedMedals = 0;
    GameDataManager::GainedCrateType.clear();
    GameDataManager::GainedCrateId.clear();
}

void PostGameUIItem::OnDisable()
{
    Component::OnDisable();
    Interrupt();
}

Task PostGameUIItem::Play(Task gain)
{
    ++m_PlayGainAnimation;
    co_await Seconds(CountUp::START_DELAY);
    co_await std::move(gain);
    --m_PlayGainAnimation;
}

Task PostGameUIItem::StartCountdownExperience()
{
    m_ExperienceGroup->SetActive(false);
    // The exchange passes the amount on: from here on the counter books it, even if cut short, and
    // the next check can't count it twice.
    m_XPCounter->Setup(std::exchange(GameDataManager::GainedExperience, 0), true);
    co_return;
}

Task PostGameUIItem::StartCountdownMedals()
{
    m_MedalGroup->SetActive(false);
    const int held = GameDataManager::Profile()->Medals;
    auto league = LeagueAt(held);

    // Medals don't fall below 0: 20 held and a loss of 30 count down to 0, and 20 are taken off
    // below.
    CountUp count{held, std::max(held + GameDataManager::GainedMedals, 0)};
    while (!count.IsOver())
    {
        const int shown = count.Step();
        m_MedalText->SetText(Format("{0}", shown));
        // The exchange also keeps league up to date, so this is true only in the frame in which
        // the league changes.
        if (const auto reached = LeagueAt(shown); std::exchange(league, reached) != reached)
            ShowNewLeague(reached, count.To > held);
        co_await NextFrame();
    }

    // No wait lies between these lines, so the medals are booked and the gain is cleared together.
    // An interrupt before them leaves both as they were.
    GameDataManager::Profile()->Medals += count.To - held;
    GameDataManager::Profile()->League = league;
    GameDataManager::GainedMedals = 0;
}

void PostGameUIItem::ShowNewLeague(const std::string& league, bool isRise) const
{
    const auto name = GameDataManager::GetLeagueName(league);
    m_LeagueText->SetText(GUIUtil::FormatLeague(name));
    m_LeagueIcon->SetPicture(ItemSettings::GetLeagueIconSprite(name));
    if (isRise)
        m_LeagueUpDisplay->Set("RankUp", true);
}

Task PostGameUIItem::StartCountdownToCrate()
{
    m_CrateGroup->SetActive(false);
    GameDataManager::AddInventorySupplyCrate(std::exchange(GameDataManager::GainedCrateId, {}),
                                             std::exchange(GameDataManager::GainedCrateType, {}));
    if (const auto home = MainMenuUIVIewController::Instance())
        home->UpdateCrateSlots();
    co_return;
}

COMPONENT(PostGameUIItem)
