#include "combat/bullets/Targets.h"

#include "avatar/players/BaseAvatar.h"
#include "core/flow/GameManager.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"

bool Targets::IsFightOn()
{
    const auto state = GameManager::GameState();
    return !state->IsLoadingMatchState() && !state->IsWarmupMatchState() && !state->IsFinishedMatchState();
}

bool Targets::AreTeamMates(const BaseAvatar& player, const BaseAvatar& other)
{
    return player.Team() != TeamID::None && player.Team() == other.Team();
}

bool Targets::IsEnemy(const BaseAvatar& player, const BaseAvatar& other)
{
    return !other.IsDead && other.IsVisible && !AreTeamMates(player, other);
}

float Targets::Distance(const BaseAvatar& player, const BaseAvatar& other)
{
    return glm::distance(player.Body->Position(), other.Body->Position());
}

bool Targets::IsInSight(const BaseAvatar& player, const BaseAvatar& other)
{
    return !Physics::Linecast(player.Head->Position(), other.Body->Position(), COVER);
}

bool Targets::CanTouch(const BaseAvatar& player, const BaseAvatar& other)
{
    const auto chestOf = [](const BaseAvatar& avatar) {
        return (avatar.Head->Position() + avatar.Body->Position()) / 2.0f;
    };
    return !Physics::Linecast(chestOf(player), chestOf(other), COVER);
}

bool Targets::CanTouch(const BaseAvatar& player, Collider& thing)
{
    const auto eyes = player.Head->Position();
    const auto bounds = thing.WorldBounds();
    const auto cover = Physics::Linecast(eyes, glm::clamp(eyes, bounds.Low, bounds.High), COVER);
    return !cover || cover->Struck == &thing;
}
