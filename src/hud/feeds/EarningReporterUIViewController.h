#pragma once

#include "ui/views/BaseUIViewController.h"

class FeedUIItem;

/// Tells the local player what the pickups that he collects have given him.
class EarningReporterUIViewController : public BaseUIViewController<EarningReporterUIViewController>
{
public:
    UIGroup Group() const override { return UIGroup::HUD; }

    DESCRIBE_AFTER(BaseUIViewController, EarningReporterUIViewController, m_Feed)

private:
    bool SubscribeEvents() const override { return true; }
    void OnOpenFinish() override;
    void OnPickupTriggered(const PickupTriggeredEvent& event) override;

    Ref<FeedUIItem> m_Feed;
};
