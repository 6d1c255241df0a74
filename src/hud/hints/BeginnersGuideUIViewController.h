#pragma once

#include "ui/views/BaseUIViewController.h"

/// Tells a beginner once more what he can do with his hands, while his match counts down.
class BeginnersGuideUIViewController : public BaseUIViewController<BeginnersGuideUIViewController>
{
public:
    DESCRIBE_AFTER(BaseUIViewController, BeginnersGuideUIViewController, m_Controls)

private:
    void OnOpenStart() override;

    Ref<SceneObject> m_Controls;
};
