#pragma once

#include "core/settings/AppConfigContainer.h"
#include "engine/scene/Component.h"

/// Lets a developer choose and edit the application configuration, and force a region or a server, before the login.
class BootMenu : public Component
{
public:
    DESCRIBE_AFTER(Component, BootMenu)

private:
    void OnEnable() override;
    void OnGUI() override;

    void DrawConfiguration();
    void DrawOverrides();
    void DrawComplaint();

    /// Drops all edits, and shows the chosen configuration as the settings have it.
    void ResetText();

    /// Goes on to the login, if the text holds a configuration.
    void CloseBootMenu();

    std::vector<std::string> m_AppConfigs; ///< the names to choose from
    int m_SelectedAppConfig = 0;
    AppConfigContainer m_Edited;
    bool m_InvalidAppConfigJson = false;

    std::vector<std::string> m_PhotonRegions;
    int m_SelectedRegion = 0;
    std::string m_CustomGameServerAddress;
};
