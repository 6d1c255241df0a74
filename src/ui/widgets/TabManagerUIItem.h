#pragma once

#include "ui/widgets/TabNavigatorUIItem.h"

/// Keeps one page open: that of the tab which was pressed last, at first that of the first one. While the tabs are
/// hidden, all pages are closed.
class TabManagerUIItem : public Component
{
public:
    /// Opens a page and closes those of the other tabs.
    void OpenTab(Ref<BaseUITab> tab);

    DESCRIBE_AFTER(Component, TabManagerUIItem, m_Tabs, m_CurrentIndex)

private:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnQuit() override;

    std::vector<Ref<TabNavigatorUIItem>> m_Tabs;
    std::size_t m_CurrentIndex = 0;
    bool m_ApplicationQuit = false; ///< then the pages are left as they are
};
