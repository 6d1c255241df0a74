#pragma once

#include "hud/scoreboards/StandingUIItem.h"

/// A player's row with the rounds that he has won.
class VersusPlayerRowUIItem : public StandingUIItem
{
public:
    void SetValues(const Standing& standing, bool useAlternateColor) override;

    /// Marks him as out of the round.
    void SetDead(bool isDead) const { m_DeadMarker->SetActive(isDead); }

    /// Marks him as the one who leads.
    void SetWinner(bool isWinner) const { m_WinnerIcon->SetActive(isWinner); }

    DESCRIBE_AFTER(StandingUIItem, VersusPlayerRowUIItem, m_RoundWonMarkers, m_WinsText, m_DeadMarker, m_WinnerIcon)

private:
    /// A marker for each round; where they don't suffice, one and the number.
    void ShowWins(int32_t wins) const;

    std::vector<Ref<SceneObject>> m_RoundWonMarkers;
    Ref<Label> m_WinsText;
    Ref<SceneObject> m_DeadMarker;
    Ref<SceneObject> m_WinnerIcon;
};
