#include "menus/settings/AboutSettingsUIItem.h"

#include "core/settings/Settings.h"
#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "web/cache/GameDataManager.h"
#include "web/records/Session.h"

void AboutSettingsUIItem::OnEnable()
{
    BaseUITab::OnEnable();
    const auto& build = *Settings::Global();
    const auto config = Settings::AppConfig() ? *Settings::AppConfig() : Models::AppConfig();

    m_PlayerIdLabel->SetText(LocalisationManager::Get("window.settings.about.player_id_x", GameDataManager::PlayerId));
    m_VersionLabel->SetText(LocalisationManager::Get("window.settings.about.version",
                                                     Format("{0}({1})", build.Version, build.BuildNumber)));
    m_BundleIdLabel->SetText(LocalisationManager::Get("window.settings.about.bundle_id_x", build.IOSBundleId));
    m_GitVersionLabel->SetText(LocalisationManager::Get("window.settings.about.git_revision", build.GitRevision));
    m_EnvironmentLabel->SetText(LocalisationManager::Get("window.settings.about.environment_x", config.ApiUrl));
    m_GameAppId->SetText(Format("Game App: {0}", config.GameCloudAppId));
    m_ChatAppId->SetText(Format("Chat App: {0}", config.ChatCloudAppId));
}

COMPONENT(AboutSettingsUIItem)
