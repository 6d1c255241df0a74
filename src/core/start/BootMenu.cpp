#include "core/start/BootMenu.h"

#include "core/settings/Settings.h"
#include "core/util/EnumUtil.h"
#include "core/util/ExtensionsCollection.h"
#include "core/util/ExtensionsRect.h"
#include "engine/gui/Gui.h"
#include "engine/scene/ComponentClass.h"
#include "web/login/AuthenticationManager.h"

static constexpr float WINDOW_SHARE = 0.75f; ///< of the screen's width and height
static constexpr int CONFIGS_PER_ROW = 3;
static constexpr int REGIONS_PER_ROW = 6;
static constexpr Colour RED{1, 0.3f, 0.3f};

void BootMenu::OnEnable()
{
    Component::OnEnable();
    m_AppConfigs = ExtensionsCollection::Convert(Settings::Deployment()->CustomAppConfigContainers,
                                                 std::mem_fn(&AppConfigContainer::Name));
    m_PhotonRegions = ExtensionsCollection::Convert(EnumUtil::GetValues<RegionToken>(), EnumName<RegionToken>);
    m_SelectedRegion = static_cast<int>(Settings::CustomPhotonRegion());
    m_CustomGameServerAddress = Settings::CustomGameServerAddress();
    ResetText();
}

void BootMenu::ResetText()
{
    m_Edited = Settings::Deployment()->CustomAppConfigContainers.at(m_SelectedAppConfig);
    m_InvalidAppConfigJson = false;
}

void BootMenu::OnGUI()
{
    Component::OnGUI();
    const auto cover = Gui::Area(Gui::Screen()); // darkens what lies below
    const auto place = ExtensionsRect::Center({{}, glm::round(Screen::Size * WINDOW_SHARE)});
    const auto title = "Boot Menu " + Settings::Global()->BuildText();
    const auto window = Gui::Area(Gui::FromPixels(place), title);
    DrawConfiguration();
    DrawOverrides();
    if (Gui::Button("OK"))
        CloseBootMenu();
    if (m_InvalidAppConfigJson)
        DrawComplaint();
}

void BootMenu::DrawConfiguration()
{
    Gui::Label("Select a Version Status");
    if (Gui::SelectionGrid(m_SelectedAppConfig, m_AppConfigs, CONFIGS_PER_ROW))
        ResetText();
    Gui::TextArea(m_Edited.AppConfigJson);
    Gui::Label("Note. Edit the above text to customize.");
}

void BootMenu::DrawOverrides()
{
    Gui::Label("Add any custom overrides you need.");
    {
        const auto row = Gui::Row();
        Gui::Label("Custom Photon Region");
        Gui::SelectionGrid(m_SelectedRegion, m_PhotonRegions, REGIONS_PER_ROW);
    }
    const auto row = Gui::Row();
    Gui::Label("Custom Game Server IP");
    Gui::TextField(m_CustomGameServerAddress);
}

void BootMenu::DrawComplaint()
{
    Gui::Label("Invalid config Json. Cannot proceed with authentication.", {.Tint = RED});
    const auto row = Gui::Row();
    if (Gui::Button("Reset to Default"))
        ResetText();
    if (Gui::Button("Clear"))
        m_InvalidAppConfigJson = false;
}

void BootMenu::CloseBootMenu()
{
    const auto appConfig = m_Edited.GetAsAppConfig();
    m_InvalidAppConfigJson = !appConfig;
    if (!appConfig)
        return;
    Settings::SetCustomGameServerAddress(m_CustomGameServerAddress);
    Settings::SetCustomPhotonRegion(static_cast<RegionToken>(m_SelectedRegion));
    AuthenticationManager::Instance()->Initialize(appConfig);
    Destroy();
}

COMPONENT(BootMenu)
