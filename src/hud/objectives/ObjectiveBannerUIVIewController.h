#pragma once

#include "hud/banners/BannerSlide.h"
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
    bool SubscribeEvents() const override { return true; }
    void OnUpdate() override;

    void OnMatchStart(const MatchStartEvent& event) override;
    void OnMatchEnd(const MatchEndEvent&) override { m_MatchStarted = false; }
    void OnPlayerRespawn(const PlayerRespawnEvent& event) override;
    void OnFuelRodEvent(const FuelRodEvent& event) override;

    Ref<Label> m_Message;
    Ref<Image> m_Icon;
    Ref<Animator> m_BannerAnimator;
    ObjectiveColours m_Colours;

    BannerSlide m_Slide;
    bool m_MatchStarted = false;
};
