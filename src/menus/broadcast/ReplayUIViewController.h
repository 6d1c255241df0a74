#pragma once

#include "ui/views/BaseUIViewController.h"

/// Shows over all screens that a broadcast runs.
class ReplayUIViewController : public BaseUIViewController<ReplayUIViewController>
{
public:
    UIGroup Group() const override { return UIGroup::Ignore; }
    bool TakesControls() const override { return false; }

    DESCRIBE_AFTER(BaseUIViewController, ReplayUIViewController, m_LiveUI)

private:
    bool NestedView() const override { return false; }
    void OnStart() override;
    void OnUpdate() override;

    Ref<SceneObject> m_LiveUI;
};
