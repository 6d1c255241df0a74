#pragma once

#include "core/settings/CameraSettings.h"
#include "core/util/Spatial.h"

/// The sway of the view while the player is on the ground; in the air it dies away.
class CameraBob
{
public:
    /// Lets so many seconds pass. The view nods about one axis and rolls about the other, at a multiple of the pace.
    void Update(const CameraBobData& data, const glm::vec3& nodAxis, const glm::vec3& rollAxis, float seconds,
                float pace = 1);

    /// What it adds to the camera's rotation.
    glm::quat Rotation() const { return m_XBob * m_ZBob; }

private:
    float m_BobXAngle = 0; ///< from -1 to 1, as below
    float m_BobZAngle = 0;
    glm::quat m_XBob = Spatial::NO_ROTATION;
    glm::quat m_ZBob = Spatial::NO_ROTATION;
};
