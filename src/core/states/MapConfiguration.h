#pragma once

#include "engine/audio/AudioClip.h"
#include "engine/render/world/Grading.h"
#include "engine/scene/SceneObject.h"
#include "net/protocol/MatchEnumerations.h"
#include "web/records/Maps.h"

/// How many players a map takes in a game mode.
struct PlayerCountConfiguration
{
    ::GameMode GameMode{};
    int MinimumPlayers = 0;
    int MaximumPlayers = 0;

    DESCRIBE(PlayerCountConfiguration, GameMode, MinimumPlayers, MaximumPlayers)
};

/// Stands at the root of every map's scene: tells the game state of the map, and sets its music and colours.
class MapConfiguration : public Component
{
public:
    std::string Id;
    MapStatus Status{};
    bool MatchmakingAvailable = true;
    bool IsTrainingMap = false;
    std::string SortOrder;
    std::vector<PlayerCountConfiguration> PlayerCountConfigurations;

    Ref<SceneObject> SinglePlayerSpawnPoint;           ///< where a developer begins who tries the map alone
    std::vector<Ref<SceneObject>> EndOfMatchPositions; ///< where a team stands when its match is over
    Ref<SceneObject> Podium;                           ///< where the best players stand then
    Ref<SceneObject> MinimapPivot;                     ///< what the minimap follows

    Asset<Grading> ColorGradingLUT;
    Asset<AudioClip> Music;

    /// The name of the map's object.
    const std::string& Name() const { return Object().Name; }

    /// How many players the map takes in each mode, as the web API wants it.
    Models::ListOf<Models::MapPlayerCountConfiguration> GetMapPlayerCountConfigurations() const;

    DESCRIBE_AFTER(Component, MapConfiguration, Id, Status, MatchmakingAvailable, IsTrainingMap, SortOrder,
                   PlayerCountConfigurations, SinglePlayerSpawnPoint, EndOfMatchPositions, Podium, MinimapPivot,
                   ColorGradingLUT, Music)

private:
    void OnEnable() override;
    void OnStart() override;
};
