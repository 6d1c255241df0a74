#include "core/settings/Settings.h"

#include "core/settings/PlayerPrefsUtil.h"
#include "engine/base/Regex.h"
#include "engine/render/Texture.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Resources.h"

static const std::string REGION_KEY = "RegionToken";

void Settings::SetAppConfig(std::shared_ptr<const Velunor::Api::Models::AppConfig> appConfig)
{
    s_AppConfig = std::move(appConfig);
}

void Settings::SetCustomGameServerAddress(std::string address)
{
    s_CustomGameServerAddress = std::move(address);
}

RegionToken Settings::CustomPhotonRegion()
{
    return EnumValue<RegionToken>(PlayerPrefsUtil::GetString(REGION_KEY)).value_or(RegionToken::Auto);
}

void Settings::SetCustomPhotonRegion(RegionToken regionToken)
{
    PlayerPrefsUtil::SetString(REGION_KEY, EnumName(regionToken));
}

bool Settings::IsEnterpriseBuild()
{
    return s_Global && s_Global->IOSBundleId.find("enterprise") != std::string::npos;
}

std::string Settings::GetTrimmedVersion()
{
    const auto& version = s_Global->Version;
    return std::string(Regex(R"(^[0-9]+\.[0-9]+\.[0-9]+)").Find(version).value_or(version));
}

void Settings::OnCreate()
{
    Component::OnCreate();
    s_Camera = m_CameraSettings;
    s_Character = m_CharacterSettings;
    s_Input = m_InputSettings;
    s_Deployment = m_DeploymentSettings;
    s_Global = m_GlobalSettings;
    s_Item = m_ItemSettings;
    s_Map = m_MapSettings;
    s_Objective = m_ObjectiveSettings;
    s_SmartShooter = m_SmartShooterSettings;
    if (s_Deployment)
        s_CustomGameServerAddress = s_Deployment->CustomGameServerAddress;
}

COMPONENT(Settings)
