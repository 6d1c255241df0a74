#pragma once

#include "ui/views/BaseUIViewController.h"

struct AudioClip;
class BattleBarUIItem;
class LabelDisplayUIItem;

/// What the score panels with a battle bar share: the bar follows the players, and a label comes and goes below it.
/// Each hears of all matches, and heeds those of its mode.
class BattleView : public UIView
{
public:
    UIGroup Group() const override { return IsOwnMode() ? UIGroup::HUD : UIGroup::None; }

    DESCRIBE_AFTER(UIView, BattleView, m_Mode, m_BattleBar, m_LabelDisplay, m_HintLength, m_SuddenDeathLabel,
                   m_SuddenDeathLabelLength, m_SuddenDeathAudio)

protected:
    /// The label that tells the local player what to do, if the mode has one.
    virtual Ref<SceneObject> Hint() const { return {}; }

    bool IsOwnMode() const;

    bool SubscribeEvents() const override { return true; }
    void OnWarmupStart(const WarmupStartEvent&) override;
    void OnMatchStart(const MatchStartEvent&) override { ShowHint(); }
    void OnPlayerRespawn(const PlayerRespawnEvent& event) override;
    void OnPlayerDied(const PlayerDiedEvent& event) override;
    void OnPlayerLeft(const PlayerLeftEvent& event) override;
    void OnSuddenDeath(const SuddenDeathEvent&) override;
    void OnRoundComplete(const RoundCompleteEvent&) override;
    void OnMatchEnd(const MatchEndEvent&) override;

private:
    void ShowHint() const;

    GameMode m_Mode{};
    Ref<BattleBarUIItem> m_BattleBar;
    Ref<LabelDisplayUIItem> m_LabelDisplay;
    float m_HintLength = 4;              ///< seconds
    Ref<SceneObject> m_SuddenDeathLabel; ///< none in a mode without that
    float m_SuddenDeathLabelLength = 3;  ///< seconds
    Asset<AudioClip> m_SuddenDeathAudio;
};
