#pragma once

#include "economy/crates/CrateReward.h"
#include "engine/audio/AudioClip.h"
#include "ui/views/BaseUIViewController.h"
#include "web/client/WebCallbacks.h"

class CrateRewardUIItem;
class CrateStand;
class Label;

/// Has the service open a crate, and reveals what was in it one reward at a time. The player gets each when he sees it,
/// and those that he didn't when the screen is taken from him.
class CrateOpeningUIViewController : public BaseUIViewController<CrateOpeningUIViewController>
{
public:
    /// Runs when the contents have arrived.
    using Action = std::function<void()>;

    /// Opens a crate that is unlocked or was just bought. The caller has taken it out of its slot.
    void TryOpenCrate(const std::string& crateType, const std::string& crateId, Action customAction = {});

    /// Opens one before its time, for credits that the caller has booked.
    void BuyOpenCrate(const std::string& crateType, const std::string& crateId, Action customAction = {});

    /// Opens the daily one.
    void TryOpenFreeCrate(const std::string& crateType, Action customAction = {});

    /// Whether the player is being shown what was in a crate.
    bool IsRevealing() const { return m_Initialized; }

    bool IsRemembered() const override { return false; }

    DESCRIBE_AFTER(BaseUIViewController, CrateOpeningUIViewController, m_CardAnimator, m_CrateRewardDisplayGroup,
                   m_Reward, m_RewardsLeft, m_RewardsLeftLabel, m_Stand, m_OpenSound, m_RevealSound, OnNextOrSkip)

private:
    void OnOpenStart() override;
    void OnCloseStart() override;
    void OnCloseFinish() override;
    void OnDestroy() override;

    /// Opens with a closed crate, and gives what takes its contents.
    OnRecord<Models::CrateContents> Begin(const std::string& crateType, Action customAction);
    static void OnCrateOpenFail(const WebRequestError& error);

    void Setup(const Models::CrateContents& contents);
    void OpenNext();
    void ShowRewardsLeft();
    Task StartCounter(int32_t current, int32_t increase);
    Task WaitSkip();
    void OnNextOrSkip();

    /// Ends the revealing, and gives the player what is left.
    void Finish();
    void ClosePage();

    Ref<Animator> m_CardAnimator;
    Ref<SceneObject> m_CrateRewardDisplayGroup; ///< the animator shows it when the card has arrived
    Ref<CrateRewardUIItem> m_Reward;
    Ref<SceneObject> m_RewardsLeft;
    Ref<Label> m_RewardsLeftLabel;
    Ref<CrateStand> m_Stand;
    Asset<AudioClip> m_OpenSound;
    Asset<AudioClip> m_RevealSound;

    std::deque<CrateReward> m_CrateContent; ///< not yet revealed
    bool m_Initialized = false;             ///< taps count only while it is
    bool m_Counting = false;
    bool m_SkipCounter = false;
};
