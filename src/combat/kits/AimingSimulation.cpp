#include "combat/kits/AimingSimulation.h"

void AimingSimulation::StartAiming(const Models::Kit& kit, const glm::vec3&, const glm::vec3&)
{
    m_IsAiming = true;
    m_AttachesToWalls = kit.Id == "standard_ied";
    Object().SetActive(true);
}

void AimingSimulation::StopAiming()
{
    m_IsAiming = m_IsSettled = false;
    Object().SetActive(false);
    OnDeployOffered(false);
}
