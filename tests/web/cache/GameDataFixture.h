#pragma once

#include "core/flow/GameManager.h"
#include "engine/base/Json.h"
#include "engine/scene/SceneFixture.h"
#include "web/cache/GameDataManager.h"
#include "web/records/RecordKeys.h"

/// Lets a player log in.
class GameDataFixture : public SceneFixture
{
protected:
    GameDataFixture() { SceneObject::Create("Game")->Add<GameManager>(); }

    /// Takes the reply to a login, made of what each one has and of more members, which come last and so win.
    static void LogIn(std::string_view members = R"("id":"me")")
    {
        const auto text = Format(R"({{"profile":{{"id":"me"}},"inventory":{{}},"loadout":{{}},{0}}})", members);
        GameDataManager::SetPlayerWithConfig(
            *ReadWebJson<std::shared_ptr<Models::PlayerWithConfig>>(text, RECORD_KEYS));
    }

    /// Loads settings of the test's own, and the component of the cache.
    void LoadSettings(std::string_view globalSettings, std::string_view deploymentSettings = "{}") const
    {
        Write("settings/GlobalSettings.yaml", globalSettings);
        Write("settings/DeploymentSettings.yaml", deploymentSettings);
        Write("scenes/Game.yaml",
              "name: Game\n"
              "components:\n"
              "  GameManager: {}\n"
              "  GameDataManager: {}\n"
              "  Settings: {globalSettings: GlobalSettings, deploymentSettings: DeploymentSettings}\n");
        Scenes::Load("Game");
        RunFrames(1);
    }
};
