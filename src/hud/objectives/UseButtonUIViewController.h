#pragma once

#include "ui/views/BaseUIViewController.h"
#include "web/records/SharedRules.h"

class Button;
class FuelContainer;
class Image;
class Label;

/// Offers what the player can do at a fuel container or the drop zone, and asks the room for it. While he switches a
/// container on, it counts the seconds. It opens and closes itself.
class UseButtonUIViewController : public BaseUIViewController<UseButtonUIViewController>
{
public:
    static constexpr float ACTION_TIME_SEC = SharedRules::SWITCHING_TIME;

    /// Looks again at what there is to offer.
    void OnNearbyObjectChanged();

    /// The room says that the player has begun to switch a container on, and that this is over.
    void OnActionStart(Ref<FuelContainer> container);
    void OnActionFinished();

    /// Tells the room that the player gives up switching a container on.
    void CancelAction(const FuelContainer& container);

    /// Does what is offered, once.
    void OnUseButtonPress();

    DESCRIBE_AFTER(BaseUIViewController, UseButtonUIViewController, m_UseButton, m_UseButtonText, m_Countdown,
                   m_ProgressImage, m_SecondsLeftText, OnUseButtonPress)

private:
    bool SubscribeEvents() const override { return true; }
    void OnCreate() override;
    void OnUpdate() override;
    void OnCloseFinish() override;
    void OnPlayerDied(const PlayerDiedEvent& event) override;
    void OnMatchEnd(const MatchEndEvent&) override { Close(); }
    void OnFuelRodEvent(const FuelRodEvent&) override { OnNearbyObjectChanged(); }

    void ShowButton(std::string_view key, std::function<void()> action);
    void ShowProgress();
    Task CountDown();

    Ref<Button> m_UseButton;
    Ref<Label> m_UseButtonText;
    Ref<SceneObject> m_Countdown; ///< holds the next two
    Ref<Image> m_ProgressImage;
    Ref<Label> m_SecondsLeftText;

    std::function<void()> m_OnButtonPress;
    Ref<FuelContainer> m_ActionFuelContainer; ///< the one that the player switches on
    TaskHandle m_Counting;
    bool m_IsCovered = false; ///< by a page, a dialog or the scoreboard
};
