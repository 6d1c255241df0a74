/*
 * Rides on the target while the timer runs, then turns the rig level and lets it circle slowly
 * about the vertical axis.
 */
#include "avatar/camera/states/GoProCameraState.h"

#include "core/util/Spatial.h"
#include "engine/scene/Time.h"

using namespace Spatial;

static constexpr float FOLLOW_RATE = 5;          ///< per second
static constexpr float LEVEL = 1;                ///< degrees
static constexpr float ROTATE_AROUND_SPEED = 20; ///< degrees a second

void GoProCameraState::LateUpdate()
{
    // A target that is gone ends the ride early, whatever time is left.
    if (m_Timer > 0 && m_Target)
    {
        m_Rig.SetPosition(m_Target->Position());
        m_Rig.SetRotation(Slerp(m_Rig.Rotation(), m_Target->Rotation(), Time::Delta * FOLLOW_RATE));
        m_Timer -= Time::Delta;
        return;
    }
    // Once set, this stays set until Finish. Circling soon leaves the one degree again, and
    // without the memory the rig would be pulled back each time.
    m_RotateAround |= AngleBetween(m_Rig.Rotation(), NO_ROTATION) <= LEVEL;
    if (m_RotateAround)
        m_Rig.Rotate(UP, Time::Delta * ROTATE_AROUND_SPEED);
    else
        m_Rig.SetRotation(Slerp(m_Rig.Rotation(), NO_ROTATION, Time::Delta));
}

void GoProCameraState::Finish()
{
    // With no time left, a further LateUpdate would go straight to the levelling part.
    m_Timer = 0;
    m_RotateAround = false;
}
