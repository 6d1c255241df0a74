/*
 * Switches the clan page between its two tabs, and within the player's own tab between his clan
 * and the form that founds one. The tab requests are ignored while the page isn't shown, but the
 * search can be cleared at any time.
 */
#include "social/clans/screens/ClanUIViewController.h"

#include "engine/scene/ComponentClass.h"
#include "social/clans/ClanManager.h"
#include "social/clans/screens/ClanBrowserUIItem.h"
#include "ui/widgets/TabManagerUIItem.h"

void ClanUIViewController::OnMyClansPressed() const
{
    if (IsShown())
        m_NavigationMenu->OpenTab(m_OwnTab);
}

void ClanUIViewController::OpenSearchPanel() const
{
    if (IsShown())
        m_NavigationMenu->OpenTab(m_SearchTab);
}

void ClanUIViewController::ClearClanSearchResults() const
{
    m_SearchClanView->ClearResults();
}

void ClanUIViewController::OnLateUpdate()
{
    BaseUIViewController::OnLateUpdate();
    if (!ClanManager::IsInitialized())
        return;

    // Asked again on every late update, so the views follow a joining or leaving without listening
    // to events.
    const bool isInClan = ClanManager::Instance()->IsInClan();
    m_MyClanView->SetActive(isInClan);
    m_CreateClanView->SetActive(!isInClan);
}

COMPONENT(ClanUIViewController)
