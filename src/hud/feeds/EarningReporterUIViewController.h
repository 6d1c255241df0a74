#pragma once

#include "ui/views/BaseUIViewController.h"

struct FeedEntry;
class FeedUIItem;

/// Tells the local player what the pickups that he collects have given him.
class EarningReporterUIViewController : public BaseUIViewController<EarningReporterUIViewController>
{
public:
    /// The row for so much of a pickup; one that the catalogue lacks goes by its id.
    static FeedEntry PrettyPrint(int32_t pickupValue, const std::string& pickupId);

    /// For a developer's buttons: lets the next row in if there is room, and adds a row of thorium.
    void OnStartPress();
    void OnTestButtonPressed();

    UIGroup Group() const override { return UIGroup::HUD; }

    DESCRIBE_AFTER(BaseUIViewController, EarningReporterUIViewController, m_Feed, OnStartPress, OnTestButtonPressed)

private:
    bool SubscribeEvents() const override { return true; }
    void OnOpenFinish() override;
    void OnPickupTriggered(const PickupTriggeredEvent& event) override;

    Ref<FeedUIItem> m_Feed;
    int32_t m_TestValue = 0;
};
