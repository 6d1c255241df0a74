/*
 * Puts the infected last in its own copy, so the caller's list keeps its order.
 */
#include "avatar/players/AvatarOrder.h"

#include "avatar/players/BaseAvatar.h"

std::vector<Ref<BaseAvatar>> Extensions::SortByInfectionState(std::vector<Ref<BaseAvatar>> avatars)
{
    std::ranges::stable_partition(avatars, [](const auto& avatar) { return avatar->Team() != TeamID::Infected; });
    return avatars;
}
