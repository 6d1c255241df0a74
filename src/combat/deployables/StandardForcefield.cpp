#include "combat/deployables/StandardForcefield.h"

#include "avatar/players/LocalAvatar.h"
#include "core/flow/GameManager.h"
#include "engine/scene/ComponentClass.h"

void StandardForcefield::OnDeploy(uint8_t photonNumber)
{
    BaseDeployable::OnDeploy(photonNumber);
    if (const auto owner = GameManager::GameState()->FindAvatar(photonNumber))
        m_TeamId = owner->Team();
}

void StandardForcefield::Deploy(const glm::vec3& position, const glm::vec3& rotation)
{
    m_ForcefieldArea->SetActive(false);
    BaseDeployable::Deploy(position, rotation);
}

void StandardForcefield::Activate()
{
    ShowEffects(true);
    const auto me = GameManager::GameState()->MyAvatar;
    const bool isFriend =
        me && me->Team() == m_TeamId && (m_TeamId != TeamID::None || me->PhotonNumber() == PhotonNumber);
    m_ForcefieldArea->SetActive(!isFriend);
    BaseDeployable::Activate();
}

void StandardForcefield::Dispose()
{
    ShowEffects(false);
    m_ForcefieldArea->SetActive(false);
    m_TeamId = TeamID::None;
    BaseDeployable::Dispose();
}

void StandardForcefield::ShowEffects(bool areShown) const
{
    for (const auto& effect : m_ActiveEffects)
        effect->SetActive(areShown);
}

COMPONENT(StandardForcefield)
