/*
 * Eases two angles towards sine waves and turns them into a nod and a roll, which Rotation
 * combines.
 */
#include "avatar/camera/states/CameraBob.h"

#include "avatar/motor/CharacterMotor.h"
#include "engine/scene/Time.h"

using namespace Spatial;

static constexpr float SWAY_RATE = 5; ///< per second, as below
static constexpr float FADE_RATE = 2;

void CameraBob::Update(const CameraBobData& data, const glm::vec3& nodAxis, const glm::vec3& rollAxis, float seconds,
                       float pace)
{
    if (!CharacterMotor::Instance()->IsGrounded())
    {
        // Only the rotations fade here. The two angles keep their values, so after landing the
        // sway goes on from them.
        m_XBob = Lerp(m_XBob, NO_ROTATION, seconds * FADE_RATE);
        m_ZBob = Lerp(m_ZBob, NO_ROTATION, seconds * FADE_RATE);
        return;
    }
    // The wave follows the clock, so a new frequency makes it jump; easing towards it below keeps
    // that out of the view.
    const auto wave = [&](float frequency) { return static_cast<float>(std::sin(Time::Now * frequency * pace)); };
    m_BobXAngle = Lerp(m_BobXAngle, wave(data.XFrequency), seconds * SWAY_RATE);
    m_BobZAngle = Lerp(m_BobZAngle, wave(data.ZFrequency), seconds * SWAY_RATE);
    m_XBob = AngleAxis(m_BobXAngle * data.XAmplitude, nodAxis);
    m_ZBob = AngleAxis(m_BobZAngle * data.ZAmplitude, rollAxis);
}
