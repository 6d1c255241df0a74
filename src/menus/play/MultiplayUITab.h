#pragma once

#include "ui/widgets/BaseUITab.h"

class StatusBarUIItem;
class TabManagerUIItem;

/// The ways into a match for a player who is in no party, each in a tab, and the status bar below them.
class MultiplayUITab : public BaseUITab
{
public:
    /// Also leaves the lobby.
    void Disable() override;

    /// The status bar, and whether it is seen.
    StatusBarUIItem& StatusBar() const { return *m_StatusBar; }
    void SetStatusBarEnabled(bool isEnabled);

    /// Open one of its tabs.
    void OpenQuickPlayTab();
    void OpenCreatePartyTab();

    DESCRIBE_AFTER(BaseUITab, MultiplayUITab, m_TabManager, m_QuickPlayTab, m_CreatePartyTab, m_StatusBar)

private:
    Ref<TabManagerUIItem> m_TabManager;
    Ref<BaseUITab> m_QuickPlayTab;
    Ref<BaseUITab> m_CreatePartyTab;
    Ref<StatusBarUIItem> m_StatusBar;
};
