#pragma once

#include "avatar/camera/CameraStateType.h"
#include "core/util/MonoSingleton.h"
#include "core/util/UpdateOrder.h"
#include "engine/scene/Asset.h"
#include "engine/scene/SceneObject.h"

class BaseCameraState;
class Camera;
class CameraShake;
struct Grading;

/// The rig that carries the camera through a match. It has one state at a time, which places it in every frame.
class GameCamera : public MonoSingleton<GameCamera>
{
public:
    static constexpr int ORDER = UpdateOrder::Camera;

    /// The camera that draws.
    const Ref<::Camera>& Camera() const { return m_Camera; }

    /// The state that was last asked for, also while the camera is still on its way there.
    CameraStateType CurrentCameraState() const { return m_CurrentCameraState; }

    /// Goes to a state at once. States that watch something take it as the target; the kill cam also takes the enemy.
    void SetCameraState(CameraStateType state, Ref<SceneObject> target = {}, Ref<SceneObject> secondaryTarget = {});

    /// Glides to the manual state or to one of the living player's.
    void TransitToCameraState(CameraStateType state, Ref<SceneObject> target = {});

    /// Puts the rig somewhere.
    void SetPosition(const glm::vec3& position, const glm::quat& rotation);

    /// Shakes the camera so many times by so many metres; each shake is weaker than the last by the decay. The vectors
    /// scale the shift and the turn along each axis.
    void ShakeCamera(int32_t shakeCount, float distance, float speed, float decay,
                     const glm::vec3& shakeDisplacement = {1, 1, 1}, const glm::vec3& shakeRotation = {2, 0.5f, 1});

    /// Puts the camera straight on the rig again, and ends the shakes if asked to.
    void ResetCameraShake(bool cancelAllShakes);

    /// Takes the grading of a map's colours, or none, and switches it on if the graphics options allow that.
    void SetColorGradingLUT(const Asset<Grading>& grading);

    /// Switches the grading, if there is one.
    void ToggleLUT(bool isEnabled);

    /// Switches the camera that draws.
    void SetCameraEnabled(bool isEnabled);

    DESCRIBE_AFTER(MonoSingleton, GameCamera)

private:
    void OnCreate() override;
    void OnUpdate() override;
    void OnLateUpdate() override;
    void OnGUI() override;

    /// Ends a glide and the present state.
    void FinishState();

    /// Null for a state that there isn't. The target may be empty.
    std::shared_ptr<BaseCameraState> MakeState(CameraStateType state, const Ref<SceneObject>& target,
                                               const Ref<SceneObject>& secondaryTarget);
    Task Blend(std::shared_ptr<BaseCameraState> next);

    CameraStateType m_CurrentCameraState = CameraStateType::Manual;
    Ref<::Camera> m_Camera;
    Ref<CameraShake> m_Shake;
    std::shared_ptr<BaseCameraState> m_CameraState;
    bool m_InTransition = false;
};
