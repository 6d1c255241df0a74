#pragma once

#include "avatar/camera/states/BaseCameraState.h"

/// Falls with the head of a dead player; after a while it comes level and slowly looks round.
class GoProCameraState : public BaseCameraState
{
public:
    static constexpr float SLEEP_AFTER_SECS = 5;

    using BaseCameraState::BaseCameraState;

    void LateUpdate() override;
    void Finish() override;

private:
    float m_Timer = SLEEP_AFTER_SECS; ///< for which it still follows the head
    bool m_RotateAround = false;
};
