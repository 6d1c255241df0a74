#pragma once

#include "ui/views/BaseUIViewController.h"

/// A hidden button, in internal builds only, by which a tester sends the log in after an error.
class BugReportUIViewController : public BaseUIViewController<BugReportUIViewController>
{
public:
    UIGroup Group() const override { return UIGroup::Ignore; }
    bool TakesControls() const override { return false; }

    DESCRIBE_AFTER(BaseUIViewController, BugReportUIViewController, OnBugReportButtonPress)

private:
    bool NestedView() const override { return false; }
    void OnStart() override;
    void OnBugReportButtonPress();

    int32_t m_TapCount = 0;
};
