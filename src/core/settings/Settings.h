#pragma once

#include "core/settings/CameraSettings.h"
#include "core/settings/CharacterSettings.h"
#include "core/settings/DeploymentSettings.h"
#include "core/settings/GlobalSettings.h"
#include "core/settings/InputSettings.h"
#include "core/settings/ItemSettings.h"
#include "core/settings/MapSettings.h"
#include "core/settings/ObjectiveSettings.h"
#include "core/settings/SmartShooterSettings.h"
#include "engine/scene/Component.h"
#include "net/protocol/RegionToken.h"

namespace Velunor::Api::Models
{
struct AppConfig;
}

/// Where all code finds the settings: those that ship, which an object of the first scene names, and those of this run.
/// Until that object is there, they are empty.
class Settings : public Component
{
public:
    /// The settings that ship.
    static const Asset<CameraSettings>& Camera() { return s_Camera; }
    static const Asset<CharacterSettings>& Character() { return s_Character; }
    static const Asset<InputSettings>& Input() { return s_Input; }
    static const Asset<DeploymentSettings>& Deployment() { return s_Deployment; }
    static const Asset<GlobalSettings>& Global() { return s_Global; }
    static const Asset<ItemSettings>& Item() { return s_Item; }
    static const Asset<MapSettings>& Map() { return s_Map; }
    static const Asset<ObjectiveSettings>& Objective() { return s_Objective; }
    static const Asset<SmartShooterSettings>& SmartShooter() { return s_SmartShooter; }

    /// The application configuration of this run; null until the login sets it.
    static const std::shared_ptr<const Velunor::Api::Models::AppConfig>& AppConfig() { return s_AppConfig; }
    static void SetAppConfig(std::shared_ptr<const Velunor::Api::Models::AppConfig> appConfig);

    /// The server that stands in for the room service in this run; empty when none does.
    static const std::string& CustomGameServerAddress() { return s_CustomGameServerAddress; }
    static void SetCustomGameServerAddress(std::string address);

    /// The region that the player has chosen; it outlasts the run.
    static RegionToken CustomPhotonRegion();
    static void SetCustomPhotonRegion(RegionToken regionToken);

    /// Whether this is the build for employees.
    static bool IsEnterpriseBuild();

    /// The three numbers that the version begins with, or all of it when it doesn't.
    static std::string GetTrimmedVersion();

    DESCRIBE_AFTER(Component, Settings, m_CameraSettings, m_CharacterSettings, m_InputSettings, m_DeploymentSettings,
                   m_GlobalSettings, m_ItemSettings, m_MapSettings, m_ObjectiveSettings, m_SmartShooterSettings)

private:
    void OnCreate() override;

    static inline Asset<CameraSettings> s_Camera;
    static inline Asset<CharacterSettings> s_Character;
    static inline Asset<InputSettings> s_Input;
    static inline Asset<DeploymentSettings> s_Deployment;
    static inline Asset<GlobalSettings> s_Global;
    static inline Asset<ItemSettings> s_Item;
    static inline Asset<MapSettings> s_Map;
    static inline Asset<ObjectiveSettings> s_Objective;
    static inline Asset<SmartShooterSettings> s_SmartShooter;
    static inline std::shared_ptr<const Velunor::Api::Models::AppConfig> s_AppConfig;
    static inline std::string s_CustomGameServerAddress;

    Asset<CameraSettings> m_CameraSettings;
    Asset<CharacterSettings> m_CharacterSettings;
    Asset<InputSettings> m_InputSettings;
    Asset<DeploymentSettings> m_DeploymentSettings;
    Asset<GlobalSettings> m_GlobalSettings;
    Asset<ItemSettings> m_ItemSettings;
    Asset<MapSettings> m_MapSettings;
    Asset<ObjectiveSettings> m_ObjectiveSettings;
    Asset<SmartShooterSettings> m_SmartShooterSettings;
};
