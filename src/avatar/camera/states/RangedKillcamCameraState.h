#pragma once

#include "avatar/camera/states/BaseCameraState.h"
#include "avatar/camera/states/CameraBoom.h"
#include "core/util/Spatial.h"
#include "engine/base/Event.h"

class BaseAvatar;

/// Shows a dead player his body, turns to who killed him and flies there. Then he may look round that player, and tap
/// to go on to the next.
class RangedKillcamCameraState : public BaseCameraState
{
public:
    /// Raised when it begins, with the enemy's head; when it turns to him; and when it goes on to another player.
    static inline Event<Ref<SceneObject>> OnEnemyChosen;
    static inline Event<Ref<BaseAvatar>> OnEnemyShown;
    static inline Event<Ref<BaseAvatar>> OnTargetChanged;

    /// Takes what is left of the player, and the head of the enemy.
    RangedKillcamCameraState(GameCamera& gameCamera, const Ref<SceneObject>& remains, const Ref<SceneObject>& enemy);

    glm::vec3 GetPosition() const override { return Behind(m_TargetPosition, GetRotation()); }
    glm::quat GetRotation() const override { return Spatial::YawOnly(m_TargetRotation) * m_Rotation; }
    float GetFieldOfView() const override;
    void Update() override;
    void LateUpdate() override;

private:
    enum class CameraStep
    {
        RagdollView,
        FaceEnemy,
        ZoomEnemy,
        FreeCam
    };

    /// Where the camera stands to look in this way at a point, and the way without easing.
    glm::vec3 Behind(const glm::vec3& point, const glm::quat& rotation) const;
    glm::quat RawRotation() const;

    void Enter(CameraStep step);
    void ViewRagdoll();
    void FaceEnemy();
    void ZoomIn();
    void BeginFreeLook();
    void ChangeTarget();
    void ChooseNewTarget();
    void NoteEnemy();

    CameraStep m_CameraStep = CameraStep::RagdollView;
    float m_StepTime = 0; ///< seconds, as below
    float m_TargetChangeTime = 0;
    bool m_TargetChanging = false; ///< the player who is followed is dead or gone

    Ref<SceneObject> m_EnemyTarget;
    Ref<BaseAvatar> m_TargetAvatar;
    std::size_t m_TargetAvatarIndex = 0;
    glm::vec3 m_TargetPosition{0}; ///< of his head, when it was last seen
    glm::quat m_TargetRotation = Spatial::NO_ROTATION;

    glm::quat m_RagdollSide = Spatial::NO_ROTATION; ///< the way in which the body is seen first
    glm::quat m_LastRagdollCameraDirection = Spatial::NO_ROTATION;
    glm::quat m_Rotation = Spatial::NO_ROTATION; ///< eases towards the look
    CameraBoom m_Boom;
};
