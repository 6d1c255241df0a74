#pragma once

#include "engine/scene/Component.h"
#include "net/protocol/RegionToken.h"

class ConnectivityUIItem;
class Label;
class Toggle;

/// The choice of a region, or of the nearest one.
class RegionUIItem : public Component
{
public:
    /// Offers a region.
    void SetToken(RegionToken token);

    /// Shows how many play there.
    void SetOnlinePlayers(int32_t count);

    /// Chooses it.
    void Select();

    DESCRIBE_AFTER(Component, RegionUIItem, m_RegionText, m_OnlinePlayersText, m_ConnectivityItem, m_Toggle,
                   OnValueChanged)

private:
    void OnCreate() override;

    void ShowOnlinePlayers(const std::string& count);
    void OnValueChanged(bool isOn);

    Ref<Label> m_RegionText;
    Ref<Label> m_OnlinePlayersText; ///< may be missing
    Ref<ConnectivityUIItem> m_ConnectivityItem;
    Ref<Toggle> m_Toggle;

    RegionToken m_Token = RegionToken::Auto;
};
