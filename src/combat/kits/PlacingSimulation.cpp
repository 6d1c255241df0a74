#include "combat/kits/PlacingSimulation.h"

#include "avatar/input/InputManager.h"
#include "avatar/motor/CharacterMotor.h"
#include "combat/bullets/Targets.h"
#include "combat/kits/Facing.h"
#include "combat/kits/KitManager.h"
#include "core/pools/ObjectPoolManager.h"
#include "core/util/Spatial.h"
#include "engine/physics/Physics.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "engine/world/ModelRenderer.h"

static constexpr float REACH_METRES = 4;
static constexpr float HOVER_METRES = 1.5f; ///< before the head, when nothing is within reach
static constexpr float LEVEL_TOLERANCE = 1e-4f;
static constexpr float FOLLOW_RATE = 10; ///< in each second
static constexpr float PULSE_RADIANS_PER_SECOND = 4;
static constexpr float GHOST_OPACITY = 0.3f;

void PlacingSimulation::StartAiming(const Models::Kit& kit, const glm::vec3& positionOffset,
                                    const glm::vec3& rotationOffset)
{
    RecycleGhost();
    const auto feet = CharacterMotor::Instance()->Feet();
    TargetPosition = feet->Position();
    TargetRotation = feet->Rotation();
    const auto ghost =
        ObjectPoolManager::Instance()->Spawn(Format("{0}Dummy", kit.Prefab), TargetPosition, TargetRotation, &Object());
    m_PreviewObject = ghost;
    m_PreviewRenderer = ghost ? ghost->GetBelow<ModelRenderer>(Which::All) : Ref<ModelRenderer>();
    IsTargetValid = true;
    AimingSimulation::StartAiming(kit, positionOffset, rotationOffset);
}

void PlacingSimulation::StopAiming()
{
    AimingSimulation::StopAiming();
    RecycleGhost();
}

void PlacingSimulation::OnUpdate()
{
    if (!m_IsSettled)
        Aim();
    if (m_PreviewObject)
        ShowGhost();
}

void PlacingSimulation::Aim()
{
    const auto origin = KitManager::EmissionOrigin();
    const auto aim = InputManager::Instance()->Rotation() * Spatial::FORWARD;
    const auto hit = Physics::Raycast(origin->Position(), aim, REACH_METRES, Targets::COVER);
    IsTargetValid = hit && (m_AttachesToWalls || glm::distance(hit->Normal, Spatial::UP) < LEVEL_TOLERANCE);
    TargetPosition = hit ? hit->Point + hit->Normal * GAP_METRES : origin->PointToWorld({0, 0, HOVER_METRES});
    TargetRotation = hit ? Facing(hit->Normal, aim) : Spatial::LookRotation(-origin->Forward());
    if (m_PreviewObject)
        TargetRotation *= Spatial::AngleAxis(90, Spatial::RIGHT); // with its top out of the surface
}

void PlacingSimulation::ShowGhost() const
{
    OnDeployOffered(m_PreviewRenderer && IsTargetValid);
    if (m_PreviewRenderer)
    {
        const auto& colour = IsTargetValid ? m_ValidPlacementColor : m_InvalidPlacementColor;
        const auto pulse = static_cast<float>(std::sin(Time::Now * PULSE_RADIANS_PER_SECOND) + 1) / 2;
        m_PreviewRenderer->Tint = {colour.r * pulse, colour.g * pulse, colour.b * pulse, GHOST_OPACITY};
        m_PreviewRenderer->Emission = colour;
    }
    const float share = Time::SmoothDelta * FOLLOW_RATE;
    m_PreviewObject->SetPosition(Spatial::Lerp(m_PreviewObject->Position(), TargetPosition, share));
    m_PreviewObject->SetRotation(Spatial::Slerp(m_PreviewObject->Rotation(), TargetRotation, share));
}

void PlacingSimulation::RecycleGhost()
{
    if (const auto ghost = std::exchange(m_PreviewObject, {}).Get())
        ObjectPoolManager::Instance()->Recycle(ghost);
}

COMPONENT(PlacingSimulation)
