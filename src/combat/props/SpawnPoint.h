#pragma once

#include "engine/scene/Component.h"
#include "net/protocol/MatchEnumerations.h"
#include "net/protocol/RoomEnumerations.h"

/// The steps of the podium.
enum class PodiumLevel
{
    None,
    Gold,
    Silver,
    Bronze
};
ENUMERATION(PodiumLevel, None, Gold, Silver, Bronze)

/// Marks a place of a map where somebody is put.
class SpawnPoint : public Component
{
public:
    SpawnPointType Type{};
    PodiumLevel PodiumType{};
    TeamID TeamId{};
    int32_t EndOfMatchAnimType = 0;

    DESCRIBE_AFTER(Component, SpawnPoint, Type, PodiumType, TeamId, EndOfMatchAnimType)
};
