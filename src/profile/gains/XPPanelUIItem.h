#pragma once

#include "engine/scene/Asset.h"
#include "engine/scene/Component.h"
#include "net/protocol/ScoreModels.h"

struct AudioClip;
class Label;

/// What the experience of a match was earned for, counted up line by line. A tap skips the count.
class XPPanelUIItem : public Component
{
public:
    /// Shows a result; it is counted up the first time, if the panel is seen.
    void SetXPEarned(const PlayerMatchScoreData& result);

    /// Shows a result at once.
    void SetValues(const PlayerMatchScoreData& result);

    /// Ends the count, with all lines at their values.
    void IncrementXpValues();

    DESCRIBE_AFTER(Component, XPPanelUIItem, m_Kills, m_Saves, m_Objectives, m_Total, m_XpIncrementRate,
                   m_XpEarningLoopSound, m_XpEarningLoopFinishedSound)

private:
    void OnUpdate() override;
    void OnDisable() override;

    bool IsCounting() const { return m_PlayerFinishedMatchData && !m_CountFinished; }
    Task SequentiallyIncrementXpValues();
    Task IncrementXpValue(Ref<Label> line, int value);

    /// Ends the sound of counting with that of a finished line, and waits for as long as this plays.
    Task Chime();

    Ref<Label> m_Kills;
    Ref<Label> m_Saves;
    Ref<Label> m_Objectives;
    Ref<Label> m_Total;
    float m_XpIncrementRate = 4000;        ///< experience a second
    Asset<AudioClip> m_XpEarningLoopSound; ///< both may be missing
    Asset<AudioClip> m_XpEarningLoopFinishedSound;

    std::optional<PlayerMatchScoreData> m_PlayerFinishedMatchData;
    bool m_AnimationPlayed = false;
    bool m_CountFinished = false;
};
