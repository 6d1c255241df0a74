/*
 * Searches for clans by name or by tag and lists them as rows that open a clan's profile. Each
 * search clears the old rows and raises m_Searches, and a reply is taken only while that count is
 * unchanged, so a late one can't mix with newer results. The last text is kept, so that a search
 * by tag can reuse it.
 */
#include "social/clans/screens/ClanBrowserUIItem.h"

#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "menus/common/WhileAlive.h"
#include "social/clans/Clan.h"
#include "social/clans/screens/ClanProfileUIViewController.h"
#include "social/clans/screens/ClanSummaryUIItem.h"
#include "social/clans/screens/ClanUIViewController.h"
#include "ui/modals/TextInputModalUIViewController.h"
#include "ui/modals/ToasterNotificationUIController.h"
#include "web/client/WebClient.h"
#include "web/client/WebRequestError.h"

// At least three characters: "abc" passes, "ab" doesn't.
static constexpr auto SEARCH_PATTERN = "^.{3,}$";
static constexpr float FAILURE_SECONDS = 5;

static void AskForText(std::function<void(const std::string&)> onEntered)
{
    TextInputModalUIViewController::Instance()->ShowModal(
        LocalisationManager::Get("mainmenu.clans.clan_search"), {}, std::move(onEntered), {}, SEARCH_PATTERN,
        LocalisationManager::Get("mainmenu.clans.clan_search_message"));
}

void ClanBrowserUIItem::OnClanSearchPress()
{
    AskForText(WhileAlive(this, &ClanBrowserUIItem::OnSearchInitiate));
}

void ClanBrowserUIItem::OnSearchInitiate(const std::string& text)
{
    ClanUIViewController::Instance()->OpenSearchPanel();
    Search(text, false);
}

void ClanBrowserUIItem::OnSearchTag()
{
    m_SearchText.empty() ? AskForText(WhileAlive(this, &ClanBrowserUIItem::OnTagEntered)) : Search(m_SearchText, true);
}

void ClanBrowserUIItem::Search(const std::string& text, bool isByTag)
{
    m_SearchText = text;
    m_SearchField->SetText(text);
    // Has to come before the window is shown, which it hides, and before the count is captured
    // below. If the count goes from 4 to 5 here, a reply to search 4 is ignored from now on.
    ClearResults();
    m_SearchingWindow->SetActive(true);
    const auto isWanted = [self = Ref<ClanBrowserUIItem>(this), search = m_Searches] {
        // Tested before either callback touches this, since the item may be destroyed while the
        // request is under way.
        return self && self->m_Searches == search;
    };
    const auto onDone = [this, isWanted](const std::shared_ptr<Models::ClanSearchResult>& result) {
        if (isWanted())
            OnSearchDone(result->Clans);
    };
    const auto onFailed = [this, isWanted](const WebRequestError& error) {
        if (isWanted())
            OnSearchFailed(error);
    };
    (isByTag ? WebClient::SearchClanWithTag : WebClient::SearchClanWithName)(m_SearchText, onDone, onFailed);
}

void ClanBrowserUIItem::OnSearchDone(const Models::ListOf<Models::ApiClan>& clans) const
{
    m_SearchingWindow->SetActive(false);
    m_NoSearchResults->SetActive(clans.empty());
    for (const auto& record : clans)
    {
        const auto clan = std::make_shared<Clan>(*record);
        const auto row = m_ResultTemplate->Instantiate(m_ClanListContainer);
        row->Get<ClanSummaryUIItem>()->Show(*clan, std::to_string(clan->ClanMembers.size()));
        // The handler shares the clan, which thus lives as long as the row can be clicked.
        row->Get<Button>()->Click.Add([clan] { ClanProfileUIViewController::Instance()->Show(clan); });
    }
}

void ClanBrowserUIItem::OnSearchFailed(const WebRequestError& error) const
{
    Log::Error(Format("Search error: {0}", error.ToString()));
    // An empty result hides the searching window and shows the notice for no results, beside the
    // toast.
    OnSearchDone({});
    ToasterNotificationUIController::Instance()->ShowNotification(
        {.Title = LocalisationManager::Get("toast.error"),
         .Body = LocalisationManager::Get("mainmenu.clans.search_failed"),
         .DisplayTime = FAILURE_SECONDS});
}

void ClanBrowserUIItem::ClearResults()
{
    // Raised even if no new search follows, so that a reply still under way can't fill the cleared
    // list.
    ++m_Searches;
    m_SearchingWindow->SetActive(false);
    m_NoSearchResults->SetActive(false);
    for (const auto& row : m_ClanListContainer->Children())
        row->Destroy();
}

COMPONENT(ClanBrowserUIItem)
