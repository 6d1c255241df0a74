#include "avatar/camera/states/InfectedKillcamCameraState.h"

#include "avatar/motor/CharacterMotor.h"
#include "avatar/players/LocalAvatar.h"
#include "core/flow/GameManager.h"
#include "core/settings/Settings.h"
#include "core/util/Spatial.h"
#include "engine/scene/Time.h"

using namespace Spatial;

static constexpr float ZOOM_OUT_SECS = 2;
static constexpr float TURN_RATE = 10;      ///< per second
static constexpr float OUTSIDE_BODY = 0.5f; ///< metres, as below
static constexpr float CAMERA_HEIGHT = 3;   ///< above the infected
static constexpr float LOOK_AT_HEIGHT = 1.5f;

static void ShowPlayer(bool isVisible)
{
    if (const auto avatar = GameManager::GameState()->MyAvatar)
        avatar->SetVisible(isVisible);
}

InfectedKillcamCameraState::InfectedKillcamCameraState(GameCamera& gameCamera, const Ref<SceneObject>& target)
    : BaseCameraState(gameCamera, target)
    , m_Body(CharacterMotor::Instance()->Body())
    , m_WishRotation(Flat(m_Body->Position() - m_Rig.Position()))
{
    ShowPlayer(false);
}

void InfectedKillcamCameraState::LateUpdate()
{
    if (m_ZoomOutAmount >= 1 || !m_Target || !m_Body)
        return;
    const glm::vec3 target = m_Target->Position();
    m_ZoomOutAmount += Time::Delta / ZOOM_OUT_SECS;
    m_WishRotation = Slerp(m_WishRotation, Flat(target - m_Body->Position()), m_ZoomOutAmount);
    const float distance = Settings::Camera()->TpsDistance * m_ZoomOutAmount;
    if (distance > OUTSIDE_BODY && !std::exchange(m_IsAvatarVisible, true))
        ShowPlayer(true);

    glm::vec3 position = m_Body->Position() - Normalized(m_WishRotation) * distance;
    position.y = Lerp(position.y, target.y + CAMERA_HEIGHT, m_ZoomOutAmount);
    m_Rig.SetPosition(position);
    m_Rig.SetRotation(
        Lerp(m_Rig.Rotation(), LookRotation(target + UP * LOOK_AT_HEIGHT - position), Time::Delta * TURN_RATE));
}
