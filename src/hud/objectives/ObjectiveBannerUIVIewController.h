#pragma once

#include "hud/objectives/ObjectiveColours.h"
#include "ui/views/BaseUIViewController.h"

class Image;
class Label;

/// Tells what is to be done, and how it ended, on a banner that slides in for some seconds.
class ObjectiveBannerUIVIewController : public BaseUIViewController<ObjectiveBannerUIVIewController>
{
public:
    /// Shows a message. One that is there leaves first, and of those that come meanwhile the last follows it.
    void ShowMessage(const std::string& text, Asset<Texture> icon, ObjectiveMarkerType type, float seconds);

    /// Tells how many fuel cells are still to be collected, if any are.
    void ShowRodsLeftMessage();

    DESCRIBE_AFTER(BaseUIViewController, ObjectiveBannerUIVIewController, m_Message, m_Icon, m_BannerAnimator,
                   m_Colours)

private:
    enum class Phase
    {
        Closed,
        Opening,
        Opened,
        Closing
    };

    bool SubscribeEvents() const override { return true; }
    void OnUpdate() override;

    void OnMatchStart(const MatchStartEvent& event) override;
    void OnMatchEnd(const MatchEndEvent&) override { m_MatchStarted = false; }
    void OnPlayerRespawn(const PlayerRespawnEvent& event) override;
    void OnFuelRodEvent(const FuelRodEvent& event) override;

    /// Lets the banner begin to open or to close.
    void Slide(bool isShown);

    Ref<Label> m_Message;
    Ref<Image> m_Icon;
    Ref<Animator> m_BannerAnimator;
    ObjectiveColours m_Colours;

    Phase m_Phase = Phase::Closed;
    float m_BannerDuration = 0; ///< seconds for which it still stays open
    bool m_MatchStarted = false;
    std::function<void()> m_OnClosed; ///< shows the message that waits
};
