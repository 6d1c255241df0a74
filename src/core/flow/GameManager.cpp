#include "core/flow/GameManager.h"

#include "core/settings/Settings.h"
#include "engine/base/Clock.h"
#include "engine/device/Device.h"
#include "engine/input/Keyboard.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"

static constexpr float SECONDS_AFTER_PAUSE = 0.5f;

bool GameManager::IsTraining()
{
    return IsMultiplayer() && s_GameState->GameMode() == GameMode::Training;
}

void GameManager::Dispose()
{
    if (s_GameState)
        Guard(nullptr, [] { s_GameState->Dispose(); }); // an error must not keep the player from what comes next
    s_GameState.reset();
}

void GameManager::ResetTime()
{
    m_GameStart = Clock::Seconds();
    m_TimeSinceStart = 0;
}

void GameManager::OnUpdate()
{
    MonoSingleton::OnUpdate();
    m_TimeSinceStart = static_cast<float>(Clock::Seconds() - m_GameStart);
    if (const auto state = s_GameState)
        state->Update();
}

void GameManager::OnLateUpdate()
{
    MonoSingleton::OnLateUpdate();
    if (const auto state = s_GameState)
        state->LateUpdate();
}

void GameManager::OnPause(bool isPaused)
{
    MonoSingleton::OnPause(isPaused);
    SetIsPaused(isPaused);
}

void GameManager::OnFocus(bool hasFocus)
{
    MonoSingleton::OnFocus(hasFocus);
    SetIsPaused(!hasFocus);
}

void GameManager::SetIsPaused(bool isPaused)
{
    if (isPaused)
    {
        m_PausedTime = Clock::Seconds();
        m_IsKeyboardFocus = Keyboard::Current() != nullptr;
        s_IsRecentlyUnpaused = true;
        return;
    }

    const bool hasStartedUp = Time::Now > 1;
    if (hasStartedUp && Device::Current().IsPhone())
        CheckSession();
    InvokeInSeconds([] { s_IsRecentlyUnpaused = false; }, SECONDS_AFTER_PAUSE);
}

void GameManager::CheckSession()
{
    const auto now = Clock::Seconds();
    const auto elapsed = static_cast<float>(now - m_PausedTime);
    const bool hasKeyboardFocus = std::exchange(m_IsKeyboardFocus, Keyboard::Current() != nullptr);
    if (elapsed <= Settings::Global()->SessionTimeout)
        return;
    m_PausedTime = now; // a phone reports one return twice
    if (!hasKeyboardFocus)
        OnSessionTimedOut(elapsed);
}

void GameManager::InvokeInSeconds(Action action, float seconds)
{
    StartTask(StartInvokeInSeconds(std::move(action), seconds));
}

void GameManager::InvokeWhenReady(Action action, Condition condition, Action timeout, float minSeconds,
                                  float maxSeconds)
{
    StartTask(
        StartInvokeWhenReady(std::move(action), std::move(condition), std::move(timeout), minSeconds, maxSeconds));
}

Task GameManager::StartInvokeInSeconds(Action action, float seconds)
{
    co_await Seconds(seconds);
    if (action)
        action();
}

Task GameManager::StartInvokeWhenReady(Action action, Condition condition, Action timeout, float minSeconds,
                                       float maxSeconds)
{
    if (minSeconds > 0)
        co_await Seconds(minSeconds);
    for (float elapsed = 0; maxSeconds <= 0 || elapsed < maxSeconds; elapsed += Time::Delta)
    {
        if (condition())
        {
            timeout = {};
            break;
        }
        co_await EndOfFrame();
    }
    const auto& next = timeout ? timeout : action;
    if (next)
        next();
}

COMPONENT(GameManager)
