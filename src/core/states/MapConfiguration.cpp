#include "core/states/MapConfiguration.h"

#include "avatar/camera/GameCamera.h"
#include "core/flow/GameManager.h"
#include "core/settings/PerformanceManager.h"
#include "core/sound/AudioManager.h"
#include "engine/render/Graphics.h"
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
    if (!GameManager::IsGameStateInitialized())
        return;
    AudioManager::Instance()->SetBGM(Music);
    GameCamera::Instance()->ResetCameraShake(true);
    if (!GameManager::IsMenu())
        Graphics::HasFog = PerformanceManager::Instance()->IsFogEnabled();
}

void MapConfiguration::OnStart()
{
    Component::OnStart();
    if (!GameManager::IsGameStateInitialized())
        return;
    GameManager::GameState()->Map = this;
    GameCamera::Instance()->SetColorGradingLUT(ColorGradingLUT);
}

COMPONENT(MapConfiguration)
