#include "menus/matchmaking/MatchmakingCountdownUIItem.h"

#include "core/text/LocalisationManager.h"
#include "core/util/Extensions.h"
#include "engine/base/Clock.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"

static constexpr int SECONDS_PER_MINUTE = 60;

void MatchmakingCountdownUIItem::StartCountdown(int seconds)
{
    m_End = Clock::Seconds() + seconds;
    m_LastCountdownValue = 0;
    Object().SetActive(true);
    UpdateMatchTimer();
}

void MatchmakingCountdownUIItem::Stop()
{
    m_TextLabel->SetText({});
    Object().SetActive(false);
}

bool MatchmakingCountdownUIItem::IsCounting() const
{
    return Object().IsActiveSelf();
}

void MatchmakingCountdownUIItem::OnUpdate()
{
    Component::OnUpdate();
    UpdateMatchTimer();
}

void MatchmakingCountdownUIItem::UpdateMatchTimer()
{
    const int seconds = static_cast<int>(std::ceil(static_cast<float>(m_End - Clock::Seconds())));
    if (seconds <= 0)
        return Stop();
    if (std::exchange(m_LastCountdownValue, seconds) == seconds)
        return;

    const auto time = seconds < SECONDS_PER_MINUTE ? std::to_string(seconds) : Extensions::ToTimeString(seconds);
    m_TextLabel->SetText(LocalisationManager::Get(m_BaseText, time));
}

COMPONENT(MatchmakingCountdownUIItem)
