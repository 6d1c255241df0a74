#pragma once

#include "core/settings/MapSettings.h"
#include "core/util/MonoSingleton.h"
#include "core/util/UpdateOrder.h"
#include "engine/scene/SceneObject.h"

class BaseAvatar;
class CharacterController;

/// Moves the local player's body as he wishes and as gravity and forces make him, and turns his head and feet. He
/// cannot jump. It runs while it is enabled and has an avatar.
class CharacterMotor : public MonoSingleton<CharacterMotor>
{
public:
    static constexpr int ORDER = UpdateOrder::Movement;

    static constexpr float BASE_MOVEMENT_SPEED = 6;   ///< metres a second, at a mobility of 1
    static constexpr float HEAD_HEIGHT_NORMAL = 0.7f; ///< metres above the middle of the body, as below
    static constexpr float HEAD_HEIGHT_CROUCHED = 0;

    const Ref<SceneObject>& Head() const { return m_Head; }
    Ref<SceneObject> Body() const { return &Object(); }
    const Ref<SceneObject>& Feet() const { return m_Feet; }
    glm::vec3 Position() const { return Object().Position(); }

    /// Where the feet point and how far the head looks down, in degrees from 0 to 360.
    float HRotation() const;
    float VRotation() const;

    /// How fast the body moved in the last frame: in metres a second, and as the square of its share of the limit.
    const glm::vec3& Velocity() const { return m_Velocity; }
    float Speed() const { return m_Speed; }

    bool IsGrounded() const { return m_IsGrounded; }
    bool IsMoving() const { return m_IsMoving; }
    bool IsCrouched() const { return m_IsCrouched; }
    bool IsClimbing() const { return m_IsClimbing; }

    /// Whether a force still pushes the body.
    bool IsForceActive() const;

    /// Takes the avatar who hears of falls and landings, or none.
    void Initialize(const Ref<BaseAvatar>& avatar) { m_BaseAvatar = avatar; }

    /// Switches off and forgets the avatar.
    void Dispose();

    /// Switches the motor on or off together with the whole body, which stands still then.
    void SetEnabled(bool isEnabled);

    /// Leaves the body where it is, until the motor is enabled again; meanwhile nothing meets or notices it.
    void Stop();

    /// Ends all forces, falls and factors, and takes on the map's usual environment.
    void Reset();

    /// Resets, puts the feet on a point and turns the head to where the player looks.
    void Respawn(const glm::vec3& position);

    /// The factors of the speed: the character's, the weapon's, and any number of others.
    void SetCharacterMobility(float modifier) { m_CharacterMobility = modifier; }
    void SetWeaponMobility(float modifier) { m_WeaponMobility = modifier; }
    void AddMovementModifier(float modifier) { m_MovementModifiers.push_back(modifier); }
    void RemoveMovementModifier(float modifier);
    float WeaponMobility() const { return m_WeaponMobility; }
    const std::vector<float>& MovementModifiers() const { return m_MovementModifiers; }

    /// The product of all factors but the character's; it counts on the ground only.
    float MovementModifier() const;

    /// On a ladder the player climbs steeper slopes, and is slower.
    void SetClimbingMode(bool isClimbing);

    /// Lowers the head and holds the player in place, or lets him stand up.
    void SetCrouch(bool isCrouched);

    /// Makes falls deadly so many times sooner.
    void SetFallDamageModifier(float modifier);

    /// The gravity and grip of the place where the player is.
    const ::EnvironmentSettings& EnvironmentSettings() const { return m_Environment; }
    void SetEnvironment(const ::EnvironmentSettings& settings) { m_Environment = settings; }

    /// Whether the player may walk, whether head and feet turn with his look, and whether the head also tilts.
    void SetMovementEnabled(bool isEnabled) { m_IsMovementEnabled = isEnabled; }
    void SetRotationEnabled(bool isEnabled) { m_IsRotationEnabled = isEnabled; }
    void SetVerticalLookEnabled(bool isEnabled) { m_IsVLookEnabled = isEnabled; }

    /// Pushes the body, never downwards; the push dies away at a rate per second.
    void ApplyForce(const glm::vec3& direction, float force, float mass = 3, float falloff = 5);

    DESCRIBE_AFTER(MonoSingleton, CharacterMotor, m_Head, m_Feet)

private:
    void OnCreate() override;
    void OnUpdate() override;

    /// The way that the player wants to go in this frame, and the same with friction and with gravity.
    glm::vec3 ApplyInputVelocityChange(const glm::vec3& wish) const;
    glm::vec3 ApplyFriction(const glm::vec3& way, const glm::vec3& wish) const;
    glm::vec3 ApplyGravity(glm::vec3 way) const;

    void CountAirTime(float rise);
    void Move(glm::vec3 way);
    void Turn();
    void Report(bool wasGrounded);
    void Land();
    void EaseSpeedLimit();

    /// Lets the head follow a crouch, and glide after a body that has risen by so many metres, as on stairs.
    void EaseHeadHeight(float climbed);

    Ref<SceneObject> m_Head;
    Ref<SceneObject> m_Feet;

    Ref<CharacterController> m_CharacterController;
    Ref<BaseAvatar> m_BaseAvatar;
    ::EnvironmentSettings m_Environment;
    bool m_IsRotationEnabled = true;
    bool m_IsMovementEnabled = true;
    bool m_IsVLookEnabled = false;

    float m_CharacterMobility = 0;
    float m_WeaponMobility = 1;
    std::vector<float> m_MovementModifiers;
    float m_MaxVelocity = 0; ///< metres a second

    float m_FallTimeUntilDeath = 1; ///< seconds, as below
    float m_FallingTime = 0;
    float m_FlyingTime = 0;
    glm::vec3 m_Force{0};
    float m_ForceFalloff = 1;

    float m_HeadHeight = HEAD_HEIGHT_NORMAL; ///< metres, as below
    float m_HeadLag = 0;

    glm::vec3 m_Velocity{0};
    float m_Speed = 0;
    bool m_IsGrounded = false;
    bool m_IsMoving = false;
    bool m_IsCrouched = false;
    bool m_IsClimbing = false;
};
