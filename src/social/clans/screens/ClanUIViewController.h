#pragma once

#include "ui/views/BaseUIViewController.h"

class BaseUITab;
class ClanBrowserUIItem;
class TabManagerUIItem;

/// The page of clans. One tab has the player's own or, while he has none, the making of one; the other has the search.
class ClanUIViewController : public BaseUIViewController<ClanUIViewController>
{
public:
    /// Open the first of them, and the second.
    void OnMyClansPressed() const;
    void OpenSearchPanel() const;

    /// Empties the list of the search.
    void ClearClanSearchResults() const;

    UIGroup Group() const override { return UIGroup::MainMenuItem; }

    DESCRIBE_AFTER(BaseUIViewController, ClanUIViewController, m_NavigationMenu, m_OwnTab, m_SearchTab,
                   m_SearchClanView, m_MyClanView, m_CreateClanView)

private:
    void OnLateUpdate() override;

    Ref<TabManagerUIItem> m_NavigationMenu;
    Ref<BaseUITab> m_OwnTab;
    Ref<BaseUITab> m_SearchTab;
    Ref<ClanBrowserUIItem> m_SearchClanView;
    Ref<SceneObject> m_MyClanView;
    Ref<SceneObject> m_CreateClanView;
};
