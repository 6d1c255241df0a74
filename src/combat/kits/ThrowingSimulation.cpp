#include "combat/kits/ThrowingSimulation.h"

#include "avatar/input/InputManager.h"
#include "combat/bullets/Targets.h"
#include "combat/kits/KitManager.h"
#include "core/util/Spatial.h"
#include "engine/physics/Physics.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "engine/world/LineRenderer.h"

static constexpr float DELAY_SECONDS = 0.25f;
static constexpr float LONGEST_FLIGHT_SECONDS = 4;
static constexpr float NEAR_SHARE = 1.5f;      ///< of the way to its new place that the first point goes at once
static constexpr float FAR_RATE = 20;          ///< the same of the last point, in each second
static constexpr float STEEPEST_GROUND = 0.7f; ///< the height of its normal; all else is a wall or a ceiling
static const glm::vec3 OUT_OF_SIGHT{0, -100, 0};

void ThrowingSimulation::StartAiming(const Models::Kit& kit, const glm::vec3& positionOffset,
                                     const glm::vec3& rotationOffset)
{
    m_ThrowPositionOffset = positionOffset;
    m_ThrowRotationOffset = rotationOffset;
    m_ThrowForce = kit.Properties->ThrowForce != 0 ? static_cast<float>(kit.Properties->ThrowForce) : 1;
    const auto width = m_HalfWidths.find(kit.Id.value_or(""));
    m_HalfWidth = width != m_HalfWidths.end() ? width->second : 0;
    m_AimingStart = Time::Now;
    IsTargetValid = true;
    Aim();
    m_Segments.fill(TargetPosition);
    m_Arc->Points.clear();
    m_ImpactPoint->SetPosition(OUT_OF_SIGHT);
    AimingSimulation::StartAiming(kit, positionOffset, rotationOffset);
}

void ThrowingSimulation::OnLateUpdate()
{
    if (Time::Now < m_AimingStart + DELAY_SECONDS)
        return;
    const auto count = Follow(Aim() * m_ThrowForce);
    std::fill(m_Segments.begin() + count, m_Segments.end(), m_Segments[count - 1]);
    m_Arc->Points.assign(m_Segments.begin(), m_Segments.begin() + count);
}

glm::vec3 ThrowingSimulation::Aim()
{
    if (!m_IsSettled)
        TargetRotation = InputManager::Instance()->Rotation();
    const auto direction = TargetRotation * m_ThrowRotationOffset;
    TargetPosition =
        KitManager::EmissionOrigin()->Position() + TargetRotation * m_ThrowPositionOffset + direction * m_Frontal;
    return direction;
}

std::size_t ThrowingSimulation::Follow(const glm::vec3& velocity)
{
    m_Segments.front() = TargetPosition;
    m_ImpactPoint->SetPosition(OUT_OF_SIGHT);
    const auto count = m_Segments.size();
    for (std::size_t i = 1; i < count; ++i)
    {
        const float part = static_cast<float>(i) / static_cast<float>(count - 1);
        const float seconds = LONGEST_FLIGHT_SECONDS * part * part; // the near pieces are the short ones
        // A body takes the pull of each step before it moves.
        const auto pull = Physics::Gravity() * (seconds + Time::PHYSICS_STEP) / 2.0f;
        const auto to = TargetPosition + (velocity + pull) * seconds;

        const auto hit = Meet(m_Segments[i - 1], to);
        m_Segments[i] =
            Spatial::Lerp(m_Segments[i], hit ? hit->Point : to, glm::mix(NEAR_SHARE, Time::Delta * FAR_RATE, part));
        if (!hit)
            continue;
        m_ImpactPoint->SetPosition(m_Segments[i] + hit->Normal * GAP_METRES);
        m_ImpactPoint->SetRotation(Spatial::LookRotation(-hit->Normal));
        return i + 1;
    }
    return count;
}

std::optional<Hit> ThrowingSimulation::Meet(const glm::vec3& from, const glm::vec3& to) const
{
    const auto ahead = Physics::Linecast(from, to, Targets::WALLS);
    const float reach = ahead ? ahead->Distance : glm::distance(from, to);
    for (const auto& hit : Physics::CapsuleCastAll(from, from, m_HalfWidth, to - from, reach, Targets::WALLS))
        if (hit.Normal.y < STEEPEST_GROUND)
            return hit;
    return ahead;
}

COMPONENT(ThrowingSimulation)
