#pragma once

#include "ui/views/BaseUIViewController.h"

/// Keeps all touches from the screens below, which the player still sees.
class RaycastBlockerUIViewController : public BaseUIViewController<RaycastBlockerUIViewController>
{
public:
    void Show() { Open(); }
    void Hide() { Close(); }

    bool IsRemembered() const override { return false; }

    DESCRIBE_AFTER(BaseUIViewController, RaycastBlockerUIViewController)
};
