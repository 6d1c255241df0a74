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
    m_GameAppId->SetText(LocalisationManager::Get("window.settings.about.game_app_x", config.GameCloudAppId));
    m_ChatAppId->SetText(LocalisationManager::Get("window.settings.about.chat_app_x", config.ChatCloudAppId));
}

COMPONENT(AboutSettingsUIItem)
