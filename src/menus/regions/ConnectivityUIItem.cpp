#include "menus/regions/ConnectivityUIItem.h"

#include "core/text/GUIUtil.h"
#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "menus/common/MenuLobby.h"
#include "net/client/GameServerManager.h"

static constexpr Colour NO_SIGNAL{1, 0, 0, 1};

std::string ConnectivityUIItem::Region() const
{
    const auto client = GameServerManager::FindClient();
    return m_Region.value_or(client ? client->Region : "");
}

void ConnectivityUIItem::SetRegion(std::string region)
{
    m_Region = std::move(region);
    UpdateDisplay();
}

void ConnectivityUIItem::OnEnable()
{
    Component::OnEnable();
    UpdateDisplay();
}

void ConnectivityUIItem::OnUpdate()
{
    Component::OnUpdate();
    m_CurrentTime += Time::Delta;
    if (m_CurrentTime < m_UpdateFrequency)
        return;

    m_CurrentTime -= m_UpdateFrequency;
    UpdateDisplay();
}

void ConnectivityUIItem::UpdateDisplay()
{
    const auto client = GameServerManager::FindClient();
    const int32_t ping = client ? client->GetAveragePing(Region()) : -1;

    const auto colour = PickSignalColor(ping);
    for (const auto& image : m_Display)
        image->SetTint(colour);

    const auto show = [&](const Ref<Label>& label, std::string_view key, const std::string& value) {
        if (label)
            label->SetText(LocalisationManager::Get(key, ping < 0 ? MenuLobby::NOT_CONNECTED_VALUE : value));
    };
    show(m_RegionLabel, "mainmenu.play.connected_to_x", GUIUtil::FormatRegion(Region()));
    show(m_PingLabel, "global.ping_ms", std::to_string(ping));
}

Colour ConnectivityUIItem::PickSignalColor(int32_t ping) const
{
    auto colour = NO_SIGNAL;
    for (const auto& bar : m_Colors)
    {
        const bool isShown = ping >= 0 && ping <= bar.Strength;
        bar.Object->SetActive(isShown);
        if (isShown)
            colour = bar.Color;
    }
    return colour;
}

void ConnectivityUIItem::OnToggleDetails(bool isOn)
{
    m_DetailPanel->SetActive(isOn);
}

COMPONENT(ConnectivityUIItem)
