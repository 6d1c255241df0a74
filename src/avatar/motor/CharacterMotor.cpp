/*
 * Turns the player's wish, gravity and outside forces into one displacement a frame, hands it to
 * the character controller, and measures from the result how fast the body really went. That
 * velocity and the ground contact feed the next frame's gravity and air time, so the order of
 * steps in the update matters. Air time then decides what the avatar is told: falling, flying, a
 * soft or hard landing, or death. An avatar must be set and the object enabled before anything
 * moves.
 */
#include "avatar/motor/CharacterMotor.h"

#include "avatar/input/InputManager.h"
#include "avatar/players/BaseAvatar.h"
#include "core/settings/Settings.h"
#include "core/util/Spatial.h"
#include "engine/physics/CharacterController.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"

#include <numeric>

using namespace Spatial;

static constexpr float FORCE_ACTIVE_THRESHOLD = 0.2f;
// A push of about 0.32 is the least that counts, as its square is 0.1.
static constexpr float LEAST_WISH = 0.1f;     ///< as the square of the stick's push
static constexpr float AIRBORNE_SECS = 0.1f;  ///< less is no fall, flight or landing
static constexpr float LONGEST_FALL_SECS = 2; ///< then he dies in the air
static constexpr float HEAD_HEIGHT_RATE = 2;  ///< per second, as below
static constexpr float HEAD_GLIDE_RATE = 14;

void CharacterMotor::OnCreate()
{
    MonoSingleton::OnCreate();
    // Fetched first, because SetEnabled below already uses the controller.
    m_CharacterController = Object().Get<CharacterController>();
    Reset();
    SetEnabled(false);
}

float CharacterMotor::HRotation() const
{
    return EulerAngles(m_Feet->Rotation()).y;
}

float CharacterMotor::VRotation() const
{
    return EulerAngles(m_Head->Rotation()).x;
}

bool CharacterMotor::IsForceActive() const
{
    return glm::length(m_Force) > FORCE_ACTIVE_THRESHOLD;
}

void CharacterMotor::Dispose()
{
    SetEnabled(false);
    Initialize({});
}

void CharacterMotor::SetEnabled(bool isEnabled)
{
    Component::SetEnabled(isEnabled);
    Object().SetActive(isEnabled);
    m_CharacterController->SetEnabled(isEnabled);
    m_Velocity = {};
}

// Unlike SetEnabled(false), this leaves the object active, so the body stays in the scene. It also
// clears the walking state itself, since no further update will report it.
void CharacterMotor::Stop()
{
    Component::SetEnabled(false);
    m_CharacterController->SetEnabled(false);
    m_Velocity = {};
    m_IsMoving = false;
    if (m_BaseAvatar)
        m_BaseAvatar->CharacterState->SetPlayerState(PlayerStates::Walking, false);
}

// The speed limit jumps to its full value instead of easing there. Weapon mobility, crouch and the
// switches for walking and turning stay as they were.
void CharacterMotor::Reset()
{
    m_MaxVelocity = m_CharacterMobility * BASE_MOVEMENT_SPEED;
    m_FallingTime = 0;
    m_Force = {};
    m_ForceFalloff = 1;
    m_HeadLag = 0;
    m_Velocity = {};
    m_Environment = Settings::Map()->DefaultEnvironmentSettings;
    // Goes through the method rather than the flag, so that leaving a ladder also restores the
    // slope limit.
    SetClimbingMode(false);
    m_MovementModifiers.clear();
}

void CharacterMotor::Respawn(const glm::vec3& position)
{
    Reset();
    // The body's origin is not at its feet: with feet at a local height of -0.9, the body is put
    // 0.9 above the point.
    Object().SetPosition(position - UP * m_Feet->LocalPosition.y);
    // Set outright, so that the view does not swing over from where it pointed before.
    m_Head->LocalRotation = InputManager::Instance()->Rotation();
    m_Feet->LocalRotation = YawOnly(m_Head->LocalRotation);
}

// Removes one equal factor at most, so a factor added twice must be removed twice. The comparison
// is exact: pass the very value that was added.
void CharacterMotor::RemoveMovementModifier(float modifier)
{
    if (const auto found = std::ranges::find(m_MovementModifiers, modifier); found != m_MovementModifiers.end())
        m_MovementModifiers.erase(found);
}

// Starts from the weapon's factor, which is the whole result when the list is empty. A weapon at
// 0.9 and one factor of 0.5 give 0.45.
float CharacterMotor::MovementModifier() const
{
    return std::accumulate(m_MovementModifiers.begin(), m_MovementModifiers.end(), m_WeaponMobility, std::multiplies());
}

void CharacterMotor::SetClimbingMode(bool isClimbing)
{
    // Repeated calls with the same mode end here; otherwise the ladder's factor would pile up in
    // the list.
    if (std::exchange(m_IsClimbing, isClimbing) == isClimbing)
        return;
    const CharacterSettings& settings = *Settings::Character();
    m_CharacterController->SlopeLimit = isClimbing ? settings.LadderCharacterSlope : settings.NormalCharacterSlope;
    if (isClimbing)
        AddMovementModifier(settings.LadderMovementModifier);
    else
        RemoveMovementModifier(settings.LadderMovementModifier);
}

void CharacterMotor::SetCrouch(bool isCrouched)
{
    // Only a change touches the movement switch, so repeating the same state leaves it alone.
    if (std::exchange(m_IsCrouched, isCrouched) != isCrouched)
        SetMovementEnabled(!isCrouched);
}

void CharacterMotor::SetFallDamageModifier(float modifier)
{
    // A modifier of 2 halves the time until a fall is deadly, and 0.1 makes it ten times as long.
    // The clamp also keeps zero out of the division.
    m_FallTimeUntilDeath = Settings::Character()->DeathFallTime / std::clamp(modifier, 0.1f, 2.0f);
}

// Forces add up, but the latest falloff applies to their whole sum. A force of 30 on a mass of 3
// adds 10 metres a second; a downward direction is mirrored upwards.
void CharacterMotor::ApplyForce(const glm::vec3& direction, float force, float mass, float falloff)
{
    glm::vec3 way = Normalized(direction);
    way.y = std::abs(way.y);
    m_Force += way * force / mass;
    m_ForceFalloff = falloff;
}

void CharacterMotor::OnUpdate()
{
    MonoSingleton::OnUpdate();
    // Move divides by the frame's time, so a paused frame must not get that far.
    if (!m_BaseAvatar || Time::Delta <= 0)
        return;
    // Kept before Move overwrites the flag, as landing is the change from one to the other.
    const bool wasGrounded = m_IsGrounded;
    // A player who may not walk has no wish, but gravity and forces still move him.
    const glm::vec3 wish = m_IsMovementEnabled ? Flat(InputManager::Instance()->Direction()) : glm::vec3(0);
    const glm::vec3 way = ApplyGravity(ApplyFriction(ApplyInputVelocityChange(wish), wish));
    CountAirTime(way.y);
    Move(way);
    if (m_IsRotationEnabled)
        Turn();
    Report(wasGrounded);
    EaseSpeedLimit();
    // Height counts as climbed only between two grounded frames, so falls and landings do not make
    // the head lag.
    EaseHeadHeight(wasGrounded && m_IsGrounded ? m_Velocity.y * Time::Delta : 0);
}

glm::vec3 CharacterMotor::ApplyInputVelocityChange(const glm::vec3& wish) const
{
    if (SquaredLength(wish) <= LEAST_WISH)
        return {};
    const float acceleration = m_IsGrounded ? m_Environment.GroundAcceleration : m_Environment.AirAcceleration;
    // The limit is applied in metres a second and only then scaled to this frame, so the result is
    // a distance. A stronger push gives more speed until it meets the limit.
    return ClampLength(wish * acceleration * InputManager::USUAL_FRAME, m_MaxVelocity) * Time::Delta;
}

glm::vec3 CharacterMotor::ApplyFriction(const glm::vec3& way, const glm::vec3& wish) const
{
    if (SquaredLength(wish) >= LEAST_WISH)
        return way;
    const CharacterSettings& settings = *Settings::Character();
    const bool comesToRest = m_IsGrounded && glm::length(way) < settings.MovingThreshold;
    const float friction = m_IsGrounded ? m_Environment.GroundFriction : m_Environment.AirFriction;
    return Lerp(way, glm::vec3(0), Time::Delta * (comesToRest ? settings.FrictionDamping : friction));
}

glm::vec3 CharacterMotor::ApplyGravity(glm::vec3 way) const
{
    // On the ground the fall speed starts from zero each frame, so it cannot build up while he
    // stands. In the air it goes on from the speed that Move measured.
    const float carried = m_IsGrounded ? 0 : m_Velocity.y;
    const float pulled = carried - m_Environment.Gravity * m_Environment.GravityChangeDamping;
    way.y = glm::clamp(pulled, -m_Environment.TerminalVelocity, m_Environment.TerminalVelocity) * Time::Delta;
    return way;
}

// Runs before Move, so the ground flag is still the last frame's. In the frame of touchdown the
// falling time is therefore intact for Land to read.
void CharacterMotor::CountAirTime(float rise)
{
    if (m_IsGrounded || rise >= Settings::Character()->FallingMinVelocity)
        m_FallingTime = 0;
    else if (m_Velocity.y < 0)
        m_FallingTime += Time::Delta;
    m_FlyingTime = !m_IsGrounded && m_Velocity.y >= 0 ? m_FlyingTime + Time::Delta : 0;
}

void CharacterMotor::Move(glm::vec3 way)
{
    const glm::vec3 start = Position();
    const bool keepsToGround = m_IsGrounded && m_Environment.Gravity > 0;
    const float snap = std::max(m_CharacterController->StepOffset, glm::length(Flat(way)));
    if (keepsToGround)
        way.y -= snap * Time::Delta;
    // A force that has faded below the threshold no longer shifts the body, though it goes on
    // fading.
    if (IsForceActive())
        way += m_Force * Time::Delta;
    // Fades after use, so a new force pushes once at full strength. A falloff of 5 takes a tenth
    // off in a frame of 0.02 seconds.
    m_Force = Lerp(m_Force, glm::vec3(0), m_ForceFalloff * Time::Delta);

    m_IsGrounded = m_CharacterController->Move(way).Below;
    if (keepsToGround && !m_IsGrounded) // over an edge, he begins to fall from rest
    {
        const glm::vec3 reached = Position();
        // Gives back the downward pull, up to the starting height at most. Sinking 0.05 with a
        // snap of 0.3 puts him back level, so the velocity measured below has no fall in it.
        Object().SetPosition({reached.x, std::min(reached.y + snap, start.y), reached.z});
    }
    // Measured from where the body really got, so running against a wall does not count as speed.
    m_Velocity = (Position() - start) / Time::Delta;
    m_IsMoving = SquaredLength(m_Velocity) > Settings::Character()->MovingThreshold;
}

void CharacterMotor::Turn()
{
    const CharacterSettings& settings = *Settings::Character();
    glm::quat& head = m_Head->LocalRotation;
    head = Slerp(head, InputManager::Instance()->Rotation(), Time::Delta * settings.HeadRotationDamping);
    // Takes the tilt out again in each frame, because the step towards the player's look brings
    // some back.
    if (!m_IsVLookEnabled)
        head = FromEulerAngles(EulerAngles(head) * glm::vec3(0, 1, 1));
    // The feet follow the head as already turned, not the input, and so trail behind it.
    m_Feet->LocalRotation = Slerp(m_Feet->LocalRotation, YawOnly(head), Time::Delta * settings.FeetRotationDamping);
}

void CharacterMotor::Report(bool wasGrounded)
{
    const auto avatar = m_BaseAvatar;
    const bool isFalling = m_FallingTime > AIRBORNE_SECS;
    avatar->SetFalling(isFalling);
    avatar->SetFlying(m_FlyingTime > AIRBORNE_SECS && !isFalling);
    avatar->CharacterState->SetPlayerState(PlayerStates::Grounded, m_IsGrounded);
    avatar->CharacterState->SetPlayerState(PlayerStates::Walking, m_IsMoving);

    if (m_FallingTime > LONGEST_FALL_SECS)
    {
        // Cleared so that a motor enabled again does not start with the old fall still counted.
        m_FallingTime = 0;
        Stop();
        avatar->FallDeath();
    }
    else if (!wasGrounded && m_IsGrounded)
        Land();
}

void CharacterMotor::Land()
{
    // Takes the time and clears it at once, so one fall is judged only once. Up to 0.1 seconds, as
    // on a small ledge, passes without a sound unless the limits are shorter still.
    const float fallen = std::exchange(m_FallingTime, 0);
    const bool isDeadly = fallen > m_FallTimeUntilDeath;
    if (isDeadly)
        Stop();
    if (isDeadly || fallen > Settings::Character()->HardLandingFallTime)
        m_BaseAvatar->LandHard(isDeadly);
    else if (fallen > AIRBORNE_SECS)
        m_BaseAvatar->Land();
}

void CharacterMotor::EaseSpeedLimit()
{
    // Slowing factors hold on the ground only: at a mobility of 1 and a product of 0.5 the limit
    // eases towards 3 there, and towards 6 in the air.
    const float limit = m_CharacterMobility * BASE_MOVEMENT_SPEED * (m_IsGrounded ? MovementModifier() : 1);
    m_MaxVelocity = Lerp(m_MaxVelocity, limit, Time::Delta * Settings::Character()->SpeedChangeDamping);
    // The limit can be zero, as the character's mobility starts at 0. At half the limit the result
    // is 0.25.
    m_Speed = m_MaxVelocity > 0 ? SquaredLength(m_Velocity / m_MaxVelocity) : 0;
}

void CharacterMotor::EaseHeadHeight(float climbed)
{
    const float height = m_IsCrouched ? HEAD_HEIGHT_CROUCHED : HEAD_HEIGHT_NORMAL;
    const float step = m_CharacterController->StepOffset;
    m_HeadHeight = Lerp(m_HeadHeight, height, Time::Delta * HEAD_HEIGHT_RATE);
    // A stair of 0.3 in a frame of 0.02 seconds leaves a lag of about 0.23, which the head makes
    // up in later frames. The clamp keeps it within one step of its proper height, and the
    // exponential makes the glide independent of the frame rate.
    m_HeadLag = glm::clamp((m_HeadLag + climbed) * std::exp(-Time::Delta * HEAD_GLIDE_RATE), -step, step);
    m_Head->LocalPosition = UP * (m_HeadHeight - m_HeadLag);
}

COMPONENT(CharacterMotor)
