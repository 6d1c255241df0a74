#include "hud/timers/CountdownTimer.h"

#include "core/sound/AudioManager.h"
#include "core/text/LocalisationManager.h"
#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/base/Clock.h"
#include "engine/scene/ComponentClass.h"

static constexpr int32_t WARNING_SECONDS = 30; ///< it flashes once when so many are left
static constexpr int32_t URGENT_SECONDS = 10;  ///< and from here on at every second

std::string CountdownTimer::ClockText(int32_t seconds)
{
    if (seconds < 60)
        return std::to_string(seconds);
    return Format("{0}:{1}{2}", seconds / 60, seconds % 60 / 10, seconds % 10);
}

void CountdownTimer::Countdown(int32_t seconds)
{
    m_StartTime = Clock::Seconds();
    m_TotalTime = seconds;
    m_RemainingTime = 0;
    Object().SetActive(true);
    Step();
}

void CountdownTimer::Stop()
{
    m_StartTime.reset();
    Object().SetActive(false);
}

void CountdownTimer::Step()
{
    if (!m_StartTime)
        return;
    const auto left = m_TotalTime - static_cast<int32_t>(Clock::Seconds() - *m_StartTime);
    if (left > 0)
        return Show(left);
    Stop();
    if (m_EndSound)
        AudioManager::Instance()->PlayGlobalSFX(m_EndSound);
}

void CountdownTimer::Show(int32_t seconds)
{
    if (std::exchange(m_RemainingTime, seconds) == seconds)
        return;
    m_TextLabel->SetText(LocalisationManager::Get(m_BaseText, ClockText(seconds)));
    if (m_ClockImage)
        m_ClockImage->SetFill(static_cast<float>(seconds) / static_cast<float>(m_TotalTime));
    if (seconds <= std::ssize(m_LastSeconds))
        AudioManager::Instance()->PlayGlobalSFX(m_LastSeconds[seconds - 1]);

    const auto animator = Object().Get<Animator>();
    if (animator && animator->IsInitialised() && (seconds <= URGENT_SECONDS || seconds == WARNING_SECONDS))
        animator->Set("Flash", true);
}

COMPONENT(CountdownTimer)
