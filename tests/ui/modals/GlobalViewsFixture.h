#pragma once

#include "engine/ui/Label.h"
#include "ui/views/ViewFixture.h"

/// Runs the views that all screens share, without a display.
class GlobalViewsFixture : public ViewFixture
{
protected:
    GlobalViewsFixture()
    {
        Scenes::Load("UIGlobal");
        RunFrames(2);
    }

    /// Lets opening and closing views come to rest.
    static void Rest() { RunFrames(20); }

    static std::string TextOf(const std::string& path) { return Find<Label>(path)->Text(); }
};
