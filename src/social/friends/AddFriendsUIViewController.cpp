/*
 * Takes a name from a text dialog, has the web service search for it, and lists the finds above
 * the players met lately. ShowPlayers draws every state of the list: it removes all rows and
 * builds them anew. Answers come later, so each search takes a number from m_Searches, and its
 * answer is shown only if no newer number was given and the view is still enabled.
 */
#include "social/friends/AddFriendsUIViewController.h"

#include "core/settings/Settings.h"
#include "core/text/LocalisationManager.h"
#include "economy/common/Notices.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/ui/Label.h"
#include "menus/common/WhileAlive.h"
#include "social/friends/PlayerUIItem.h"
#include "ui/modals/TextInputModalUIViewController.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebClient.h"
#include "web/client/WebRequestError.h"

using Self = AddFriendsUIViewController;

/// Those of some players who are neither the player nor in his list of friends.
static PlayerHistory::PlayerNames Strangers(const PlayerHistory::PlayerNames& players)
{
    PlayerHistory::PlayerNames strangers;
    for (const auto& [id, name] : players)
        if (id != GameDataManager::PlayerId && !GameDataManager::Friends.Contains(id))
            strangers.Insert(id, name);
    return strangers;
}

void AddFriendsUIViewController::OnOpenStart()
{
    BaseUIViewController::OnOpenStart();
    // Makes the answer to a search from an earlier visit stale, though the view is enabled again.
    ++m_Searches;
    m_SearchText.clear();
    m_SearchField->SetText(LocalisationManager::Get("mainmenu.friends.notif.player_search.title"));
    // No value, rather than an empty set: nobody has searched yet, so neither the title of the
    // results nor the note that nobody was found appears.
    ShowPlayers({});
}

void AddFriendsUIViewController::OnPlayerSearchPress()
{
    TextInputModalUIViewController::Instance()->ShowModal(
        LocalisationManager::Get("mainmenu.friends.notif.player_search.title"), {},
        WhileAlive(this, &Self::OnSearchInitiate), m_SearchText, Settings::Global()->NameRegex,
        LocalisationManager::Get("mainmenu.friends.notif.player_search.message"));
}

void AddFriendsUIViewController::OnSearchInitiate(const std::string& text)
{
    m_SearchText = text;
    m_SearchField->SetText(text);
    // Goes above the rows that are still there from before; ShowPlayers removes it with them when
    // the answer comes.
    AddTitle(m_TitleItem, LocalisationManager::Get("mainmenu.friends.notif.player_search.progress", text))->SetIndex(0);

    // After opening has set the count to 1, the first search is 2 and a second one 3, so the
    // answer to 2 is dropped. The reference is tested first, because the screen may be gone by
    // then.
    const auto isWanted = [self = Ref<Self>(this), search = ++m_Searches] {
        return self && self->m_Searches == search && self->IsViewEnabled();
    };
    const auto onDone = [this, isWanted](const auto& results) {
        Players found;
        for (const auto& profile : results->PlayerProfiles)
            found[profile->Id.value_or("")] = profile->Name.value_or("");
        // The callback holds a bare pointer to the screen, so nothing before this test may touch a
        // member.
        if (isWanted())
            ShowPlayers(Strangers(found));
    };
    WebClient::GetPlayersByName(text, onDone, [this, isWanted](const WebRequestError& error) {
        Log::Error(error.ToString());
        if (!isWanted())
            return;
        // Again no value: a failed search says nothing about who exists, so just the recent
        // players are listed and the toast tells of the failure.
        ShowPlayers({});
        Notices::ToastError(LocalisationManager::Get("mainmenu.friends.search_failed"));
    });
}

void AddFriendsUIViewController::ShowPlayers(const std::optional<Players>& found) const
{
    for (const auto& row : m_ScrollContent->Children())
        row->Destroy();

    // Both this and the next test can hold: if a search finds one player and he is a friend
    // already, Strangers leaves an empty set, and the title is followed by the note that nobody
    // was found.
    if (found)
        AddPlayers("mainmenu.friends.search_results", *found);
    if (found && found->empty())
        AddTitle(m_NoResultsItem, LocalisationManager::Get("mainmenu.friends.no_players_found"));

    // Filtered at each drawing, so somebody who has become a friend since the match is left out.
    const auto recent = Strangers(GameDataManager::GetRecentPlayers());
    if (!recent.empty())
        AddPlayers("mainmenu.friends.recent_players", recent);
    m_NoFriends->SetActive(recent.empty() && (!found || found->empty()));
}

void AddFriendsUIViewController::AddPlayers(std::string_view titleKey, const Players& players) const
{
    AddTitle(m_TitleItem, LocalisationManager::Get(titleKey));
    for (const auto& [id, name] : players)
        m_PlayerTemplate->Instantiate(m_ScrollContent)->Get<PlayerUIItem>()->Initialize(id, name);
}

// The template must have its Label on the topmost object. The title is returned so that the caller
// can move it.
Ref<SceneObject> AddFriendsUIViewController::AddTitle(const Asset<Template>& kind, std::string text) const
{
    const auto title = kind->Instantiate(m_ScrollContent);
    title->Get<Label>()->SetText(std::move(text));
    return title;
}

COMPONENT(AddFriendsUIViewController)
