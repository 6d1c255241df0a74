#include "economy/crates/CrateOpeningUIViewController.h"

#include "core/reports/StatsManager.h"
#include "core/sound/AudioManager.h"
#include "core/text/LocalisationManager.h"
#include "economy/common/Notices.h"
#include "economy/crates/CrateRewardUIItem.h"
#include "economy/crates/CrateStand.h"
#include "economy/market/MarketUIViewController.h"
#include "engine/animation/Animator.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "engine/ui/Label.h"
#include "menus/dock/MainMenuUIVIewController.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebClient.h"
#include "web/client/WebRequestError.h"

static constexpr float COUNT_DELAY = 0.1f; ///< in seconds, as the next one is
static constexpr float COUNT_TIME = 1;
static constexpr auto NEXT_CARD = "NextCard";
static constexpr auto SKIP = "Skip";

void CrateOpeningUIViewController::TryOpenCrate(const std::string& crateType, const std::string& crateId,
                                                Action customAction)
{
    WebClient::FinishOpenCrate(GameDataManager::PlayerId, crateId, Begin(crateType, customAction), OnCrateOpenFail);
}

void CrateOpeningUIViewController::BuyOpenCrate(const std::string& crateType, const std::string& crateId,
                                                Action customAction)
{
    const auto onOpened = [reveal = Begin(crateType, customAction),
                           crateId](std::shared_ptr<Models::CrateContents> contents) {
        reveal(contents);
        if (crateId.empty())
            return;

        using Stats = StatsModuleEconomy;
        const auto& stats = StatsManager::Instance.Economy;
        stats.SourceCurrency(Stats::Currencies::Thorium, contents->Thorium, Stats::EventType::CrateOpen, crateId);
        stats.SourceCurrency(Stats::Currencies::Credits, contents->Credits, Stats::EventType::CrateOpen, crateId);
    };
    WebClient::BuyCrate(GameDataManager::PlayerId, crateId, onOpened, OnCrateOpenFail);
}

void CrateOpeningUIViewController::TryOpenFreeCrate(const std::string& crateType, Action customAction)
{
    WebClient::OpenFreeCrate(GameDataManager::PlayerId, Begin(crateType, customAction), OnCrateOpenFail);
}

static void CreditAll(const std::deque<CrateReward>& rewards)
{
    for (const auto& reward : rewards)
        reward.Credit();
}

OnRecord<Models::CrateContents> CrateOpeningUIViewController::Begin(const std::string& crateType, Action customAction)
{
    m_Stand->SetCrate(crateType);
    Open();
    MainMenuUIVIewController::Instance()->UpdateCrateSlots();

    return [screen = Ref(this), customAction](std::shared_ptr<Models::CrateContents> contents) {
        if (screen && customAction)
            customAction();
        Notices::EndWait();
        if (screen && screen->IsViewEnabled())
            return screen->Setup(*contents);
        CreditAll(CrateReward::In(*contents));
        Notices::ShowBalances();
    };
}

void CrateOpeningUIViewController::OnCrateOpenFail(const WebRequestError& error)
{
    Log::Error(Format("CRATE OPENING ERROR: {0}", error.ToString()));
    Notices::EndWait();
    Notices::ToastError(error.Explain(LocalisationManager::Get("window.crate_opening.error_opening")));
    if (const auto screen = Instance(); screen && screen->IsViewEnabled())
        screen->ClosePage();
}

void CrateOpeningUIViewController::OnOpenStart()
{
    BaseUIViewController::OnOpenStart();
    Finish();
    m_CardAnimator->Object().SetActive(false);
    ShowRewardsLeft();
}

void CrateOpeningUIViewController::Setup(const Models::CrateContents& contents)
{
    Finish();
    m_CrateContent = CrateReward::In(contents);
    m_Stand->OpenLid();
    AudioManager::Instance()->PlayGlobalSFX(m_OpenSound);
    m_Initialized = true;
    if (m_CrateContent.empty())
        return;

    m_CardAnimator->Object().SetActive(true);
    OpenNext();
}

void CrateOpeningUIViewController::OpenNext()
{
    const auto reward = m_CrateContent.front();
    m_CrateContent.pop_front();
    const int32_t held = reward.Held();
    m_Reward->Show(reward, reward.Credit());
    m_Reward->SetHeld(held);
    ShowRewardsLeft();

    m_CrateRewardDisplayGroup->SetActive(false);
    m_CardAnimator->Set(SKIP, false);
    m_CardAnimator->Set(NEXT_CARD, true);
    AudioManager::Instance()->PlayGlobalSFX(m_RevealSound);
    StartTask(StartCounter(held, reward.Quantity));
}

void CrateOpeningUIViewController::ShowRewardsLeft()
{
    m_RewardsLeftLabel->SetText(std::to_string(m_CrateContent.size()));
    m_RewardsLeft->SetActive(!m_CrateContent.empty());
}

Task CrateOpeningUIViewController::StartCounter(int32_t current, int32_t increase)
{
    m_Counting = true;
    while (!m_CrateRewardDisplayGroup->IsActiveSelf() && !m_SkipCounter)
        co_await NextFrame();
    co_await Seconds(COUNT_DELAY);

    const float duration = increase > 1 ? COUNT_TIME : 0;
    for (float passed = 0; passed < duration && !m_SkipCounter;)
    {
        passed += Time::Delta;
        m_Reward->SetHeld(current + static_cast<int32_t>(std::lerp(0, increase, std::min(passed / duration, 1.0f))));
        co_await NextFrame();
    }
    m_Reward->SetHeld(current + increase);
    m_SkipCounter = m_Counting = false;
}

Task CrateOpeningUIViewController::WaitSkip()
{
    while (m_Counting)
        co_await NextFrame();
    OnNextOrSkip();
}

void CrateOpeningUIViewController::OnNextOrSkip()
{
    if (!m_Initialized || m_SkipCounter)
        return;

    if (m_Counting)
    {
        m_SkipCounter = true;
        m_CardAnimator->Set(SKIP, true);
        StartTask(WaitSkip());
    }
    else if (m_CrateContent.empty())
        ClosePage();
    else
        OpenNext();
}

void CrateOpeningUIViewController::Finish()
{
    StopAllTasks();
    m_Initialized = m_Counting = m_SkipCounter = false;
    CreditAll(std::exchange(m_CrateContent, {}));
}

void CrateOpeningUIViewController::ClosePage()
{
    Close();
    MarketUIViewController::Instance()->UpdateMarket();
    Notices::ShowBalances();
}

void CrateOpeningUIViewController::OnCloseStart()
{
    BaseUIViewController::OnCloseStart();
    Finish();
}

void CrateOpeningUIViewController::OnCloseFinish()
{
    BaseUIViewController::OnCloseFinish();
    m_Stand->Clear();
}

void CrateOpeningUIViewController::OnDestroy()
{
    BaseUIViewController::OnDestroy();
    Finish();
}

COMPONENT(CrateOpeningUIViewController)
