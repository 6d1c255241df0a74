#include "combat/melee/FistsShooter.h"

#include "avatar/players/BaseAvatar.h"
#include "combat/bullets/Targets.h"
#include "core/flow/GameManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"

static constexpr float SECS_IN_REACH = 0.3f; ///< before a blow lands

void FistsShooter::OnUpdate()
{
    BaseShooter::OnUpdate();
    if (m_IsSimulated || !m_IsEquipped)
        return;
    std::erase_if(m_Targets, [this](const Target& target) { return !target.Avatar || !IsInReach(*target.Avatar); });
    for (const auto& [number, avatar] : GameManager::GameState()->Avatars)
        if (avatar && IsInReach(*avatar) && std::ranges::find(m_Targets, avatar, &Target::Avatar) == m_Targets.end())
            m_Targets.push_back({avatar, Time::Now});
}

void FistsShooter::Fire()
{
    BaseShooter::Fire();
    for (const auto& [avatar, since] : m_Targets)
        if (avatar && Time::Now - since > SECS_IN_REACH)
            GameManager::GameState()->AddPlayerHitEvent(avatar->PhotonNumber(), BodyPart::Body);
}

bool FistsShooter::IsInReach(const BaseAvatar& avatar) const
{
    const bool isEligible =
        avatar.Team() == TeamID::Infected || GameManager::GameState()->GameMode() == GameMode::Elimination;
    if (m_BaseAvatar == &avatar || !isEligible || !Targets::IsEnemy(*m_BaseAvatar, avatar))
        return false;
    const auto& feet = *m_BaseAvatar->Feet;
    return Targets::Distance(*m_BaseAvatar, avatar) < m_Properties.Range &&
           glm::dot(feet.Forward(), avatar.Feet->Position() - feet.Position()) > 0 &&
           Targets::CanTouch(*m_BaseAvatar, avatar);
}

COMPONENT(FistsShooter)
