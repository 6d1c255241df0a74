#pragma once

#include "engine/scene/Component.h"

class Image;
class Label;

/// A team's kills, on a bar that is full when it has won.
class TeamScoreBarUIItem : public Component
{
public:
    /// Shows the bar, for a match that goes to so many kills.
    void Open(int32_t killLimit);

    /// Shows and hides it.
    void Show() const { Object().SetActive(true); }
    void Close() const { Object().SetActive(false); }

    /// Marks it as that of the local player's team, or not.
    void SetMarker(bool isMine) const { m_Marker->SetActive(isMine); }

    /// Shows the kills.
    void SetScore(int32_t score) const;

    DESCRIBE_AFTER(Component, TeamScoreBarUIItem, m_ProgressFill, m_ScoreText, m_Marker)

private:
    Ref<Image> m_ProgressFill;
    Ref<Label> m_ScoreText;
    Ref<SceneObject> m_Marker;
    int32_t m_KillLimit = 0;
};
