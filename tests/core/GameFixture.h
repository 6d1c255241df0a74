#pragma once

#include "engine/scene/SceneFixture.h"
#include "engine/scene/Template.h"

/// Runs the game's managers with the assets that ship.
class GameFixture : public SceneFixture
{
protected:
    /// Lays the settings given over those that ship: `GlobalSettings: {SessionTimeout: 60}`.
    explicit GameFixture(std::string_view settings = "{}")
    {
        Write("settings.yaml", settings);
        Resources::AddFolder("assets");
        Resources::OverrideSettings(m_Folder / "settings.yaml");
        StartManagers();
    }

    /// Starts the managers anew, as the next run of the game would.
    static void StartManagers()
    {
        if (const auto managers = Scenes::Find("/Managers"))
            managers->Destroy();
        Resources::Load<Template>("Managers")->Instantiate();
    }
};
