#include "web/cache/TimeDisplay.h"

#include "core/text/LocalisationManager.h"
#include "web/cache/GameDataManager.h"

float TimeDisplay::GetTimeLeft(DateTime countdownStarted, float countdownTime)
{
    return countdownTime - static_cast<float>(GameDataManager::ServerNow().SecondsSince(countdownStarted));
}

std::string TimeDisplay::GetTimeString(DateTime startTime, float timeSpan)
{
    const auto timeLeft = GetTimeLeft(startTime, timeSpan);
    return timeLeft > 0 ? ParseTimeString(timeLeft) : "";
}

std::string TimeDisplay::ParseTimeString(float time)
{
    static constexpr int MOST_DAYS_WITH_MINUTES = 3;
    static constexpr float LONGEST = 1e9; // some thirty years: data may say more than a number can hold
    const auto total = static_cast<int>(std::clamp(time, 0.0f, LONGEST));
    const int seconds = total % 60;
    const int minutes = total / 60 % 60;
    const int hours = total / 3600 % 24;
    const int days = total / 3600 / 24;
    if (days > MOST_DAYS_WITH_MINUTES)
        return LocalisationManager::Get("global.time.d_h", days, hours);
    if (days > 0)
        return LocalisationManager::Get("global.time.d_h_m", days, hours, minutes);
    if (hours > 0)
        return LocalisationManager::Get("global.time.h_m", hours, minutes);
    if (minutes > 0)
        return LocalisationManager::Get("global.time.m_s", minutes, seconds);
    return LocalisationManager::Get("global.time.s", seconds);
}
