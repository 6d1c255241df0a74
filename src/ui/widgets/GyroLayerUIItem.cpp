#include "ui/widgets/GyroLayerUIItem.h"

#include "engine/input/Input.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/Rect.h"

#include <cmath>
#include <glm/common.hpp>

static constexpr float DEVICE_MULTIPLIER = 8; ///< units that a layer sways for a turn of one radian a second
static constexpr float DAMPEN_RATE = 30;      ///< how many times a second the damping counts

void GyroLayerUIItem::OnStart()
{
    Component::OnStart();
    Input::EnableGyroscope(true);
    Rect::Of(Object()).Position(); // lays it out, which would undo its first steps later
}

void GyroLayerUIItem::OnUpdate()
{
    Component::OnUpdate();
    const auto turn = Input::RotationRate();
    const auto target = glm::vec2(turn.y, turn.x) * DEVICE_MULTIPLIER * m_LayerSpeed;
    const float share = 1 - std::pow(1 - m_MovementDampen, Time::Delta * DAMPEN_RATE);
    const auto step = (target - m_Sway) * share;
    m_Sway += step;
    Object().LocalPosition += glm::vec3(step, 0); // the layout may put it elsewhere meanwhile
}

COMPONENT(GyroLayerUIItem)
