#include "core/MapConfiguration.h"

#include "core/AudioManager.h"
#include "core/GameManager.h"
#include "engine/scene/ComponentClass.h"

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
