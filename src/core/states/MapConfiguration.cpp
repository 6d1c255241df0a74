#include "core/states/MapConfiguration.h"

#include "core/flow/GameManager.h"
#include "core/sound/AudioManager.h"
#include "engine/scene/ComponentClass.h"

using Velunor::Api::Models::ListOf;
using Velunor::Api::Models::MapPlayerCountConfiguration;

ListOf<MapPlayerCountConfiguration> MapConfiguration::GetMapPlayerCountConfigurations() const
{
    ListOf<MapPlayerCountConfiguration> configurations;
    for (const auto& [gameMode, minimum, maximum] : PlayerCountConfigurations)
        configurations.push_back(std::make_shared<MapPlayerCountConfiguration>(EnumName(gameMode), minimum, maximum));
    return configurations;
}

void MapConfiguration::OnEnable()
{
    Component::OnEnable();
    if (GameManager::IsGameStateInitialized())
        AudioManager::Instance()->SetBGM(Music);
}

void MapConfiguration::OnStart()
{
    Component::OnStart();
    if (const auto state = GameManager::GameState())
        state->Map = this;
}

COMPONENT(MapConfiguration)
