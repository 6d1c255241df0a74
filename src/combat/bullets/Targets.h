#pragma once

#include "core/util/LayerUtil.h"

class BaseAvatar;
class Collider;

/// What weapons can hit, and what is in their way.
namespace Targets
{
/// The layers of the map, of all that blocks the sight, of other players, and of all that can be hit.
constexpr int WALLS = LayerUtil::CreateLayerMask({Layers::Default});
constexpr int COVER = LayerUtil::CreateLayerMask({Layers::Default, Layers::Props});
constexpr int PLAYERS = LayerUtil::CreateLayerMask({Layers::RemotePlayer});
constexpr int ALL =
    LayerUtil::CreateLayerMask({Layers::RemotePlayer, Layers::Props, Layers::QuickItem, Layers::Ragdoll});

/// Whether the match is in a phase in which players may be aimed at.
bool IsFightOn();

/// Whether two players are of one team; without teams nobody is.
bool AreTeamMates(const BaseAvatar& player, const BaseAvatar& other);

/// Whether the other one is alive, can be seen, and is no team mate.
bool IsEnemy(const BaseAvatar& player, const BaseAvatar& other);

/// The metres between the bodies of two players.
float Distance(const BaseAvatar& player, const BaseAvatar& other);

/// Whether nothing stands between a player's eyes and another's body.
bool IsInSight(const BaseAvatar& player, const BaseAvatar& other);

/// Whether a player's hands and blades reach another, over all that is lower than their chests, or a thing whose
/// nearest side he sees.
bool CanTouch(const BaseAvatar& player, const BaseAvatar& other);
bool CanTouch(const BaseAvatar& player, Collider& thing);
}
