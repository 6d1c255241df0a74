#pragma once

#include "avatar/state/BaseCharacterState.h"

/// The state of the player in a developer's test scene, where there is no room to tell.
class DebugCharacterState : public BaseCharacterState
{
public:
    /// Makes a healthy player with a saber, who holds his primary weapon.
    DebugCharacterState(int32_t actorNumber, const std::string& playerId, const std::string& playerName, TeamID team,
                        const Loadout& loadout);
};
