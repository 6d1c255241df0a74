#pragma once

#include "engine/scene/Component.h"

class Label;

/// Counts the seconds down until a match starts, by the real clock. It is seen only while it counts.
class MatchmakingCountdownUIItem : public Component
{
public:
    /// Counts down from so many seconds, in place of what it still counts.
    void StartCountdown(int seconds);

    /// Ends the count.
    void Stop();

    /// Whether it counts.
    bool IsCounting() const;

    DESCRIBE_AFTER(Component, MatchmakingCountdownUIItem, m_TextLabel, m_BaseText)

private:
    void OnUpdate() override;

    void UpdateMatchTimer();

    Ref<Label> m_TextLabel;
    std::string m_BaseText; ///< the key of a text with a place for the time

    double m_End = 0; ///< on the clock
    int m_LastCountdownValue = 0;
};
