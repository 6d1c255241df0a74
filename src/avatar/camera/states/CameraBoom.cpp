/*
 * Finds how far back a following camera can stand. In Update a slow probe moves m_CollisionFactor
 * in or out, TargetDistance eases towards that, and Distance eases towards TargetDistance. A ray
 * then cuts Distance short at the nearest wall. BeforeWalls uses the same ray for a given place,
 * and FindOpenSide tries directions; neither changes the boom.
 */
#include "avatar/camera/states/CameraBoom.h"

#include "avatar/motor/CharacterMotor.h"
#include "core/settings/Settings.h"
#include "core/util/Spatial.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Time.h"

using namespace Spatial;

static constexpr float PROBE_SPEED = 5;     ///< metres a second
static constexpr float PROBE_RADIUS = 0.4f; ///< metres, as below
static constexpr float SHORTEST = 0.1f;
static constexpr float WALL_GAP = 0.25f;
static constexpr float FLATTEST = 0.3f; ///< the cosine of the angle at which a way meets a wall, for that gap
static constexpr float SIDE_STEP = 30;  ///< degrees

CameraBoom::CameraBoom(int layerMask) : m_LayerMask(layerMask), m_CollisionFactor(Settings::Camera()->TpsDistance) {}

void CameraBoom::Update(const glm::vec3& target, const glm::quat& rotation)
{
    const CameraSettings& settings = *Settings::Camera();
    const glm::vec3 back = rotation * -FORWARD;
    const auto isBlocked = [&](float distance) {
        // Tests only the sphere at the far end, not the way to it.
        return Physics::CheckSphere(target + back * distance, PROBE_RADIUS, m_LayerMask);
    };
    const float step = Time::Delta * PROBE_SPEED;
    const float further = std::min(m_CollisionFactor + step, settings.TpsDistance);
    // Blocked means a step in. Free means a step out only if the next place is free too, otherwise
    // the probe rests, so it doesn't swing to and fro at a wall. A frame of 0.02 seconds makes a
    // step of 0.1 metres.
    if (isBlocked(m_CollisionFactor))
        m_CollisionFactor = std::max(m_CollisionFactor - step, SHORTEST);
    else if (m_CollisionFactor < settings.TpsDistance && !isBlocked(further))
        m_CollisionFactor = further;

    // Speeds of 1 and more count the same, so a frame of 0.02 seconds adds 0.02 at most.
    const float lag = std::min(glm::length(CharacterMotor::Instance()->Velocity()), 1.0f) * Time::Delta;
    TargetDistance = Lerp(TargetDistance, m_CollisionFactor + lag, Time::Delta * settings.TpsVelocitySpeed);
    Distance = Lerp(Distance, TargetDistance, Time::Delta * settings.TpsCollisionSpeed);

    // The probe is slow, and finds room behind a thin wall; the camera never goes there.
    Distance = FreeDistance(target, back, Distance);
}

glm::vec3 CameraBoom::BeforeWalls(const glm::vec3& target, const glm::vec3& place) const
{
    const glm::vec3 way = Normalized(place - target);
    return target + way * FreeDistance(target, way, glm::distance(target, place));
}

float CameraBoom::FindOpenSide(const glm::vec3& point, float distance, float height, float first) const
{
    // Twelve tries, beginning with the given side: from 90 they run to 420, so the result can be
    // more than 360.
    for (float side = first; side < first + 360; side += SIDE_STEP)
        if (const auto way = AngleAxis(side, UP) * FORWARD * distance + UP * height;
            !Physics::Linecast(point, point + way, m_LayerMask))
            return side;
    return first;
}

float CameraBoom::FreeDistance(const glm::vec3& target, const glm::vec3& way, float wanted) const
{
    // Looks up to 0.83 metres past the wanted distance, as a wall behind that place can still be
    // too close to it.
    const auto wall = Physics::Raycast(target, way, wanted + WALL_GAP / FLATTEST, m_LayerMask);
    if (!wall)
        return wanted;
    const float slant = std::max(-glm::dot(way, wall->Normal), FLATTEST); // the gap lies across the wall
    // Met head-on, a wall 3 metres away allows 2.75. At a cosine of 0.5 the gap takes 0.5 along
    // the way, which allows 2.5. A wall closer than the gap still leaves SHORTEST.
    return std::max(std::min(wall->Distance - WALL_GAP / slant, wanted), SHORTEST);
}
