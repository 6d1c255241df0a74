/*
 * Draws the page of the player's party: its host and status, the game settings, the member places
 * and the chat. The places are made once in OnCreate and then reused. Party events and enabling
 * the tab only set m_IsOutdated; OnLateUpdate redraws the whole page when it finds that flag, so
 * several events in one frame cost one redraw. Chat lines bypass the flag and go straight to the
 * chat panel. The buttons hand over to PartyManager or open another view, and the page follows
 * once events come back.
 */
#include "social/party/PartyLobbyUITab.h"

#include "core/text/GUIUtil.h"
#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "menus/common/MapDisplay.h"
#include "social/party/PartyConfigurationUIViewController.h"
#include "social/party/PartyFriendInvitePanel.h"
#include "social/party/PartyManager.h"
#include "social/party/PartyMemberUIItem.h"
#include "social/party/PartyMessagePanelUIItem.h"
#include "web/cache/GameDataManager.h"

using Texts = LocalisationManager;

void PartyLobbyUITab::OnCreate()
{
    BaseUITab::OnCreate();
    if (!PartyManager::IsInitialized())
        return;

    // The number of places is fixed here, at 8; UpdateMembersView fills them but adds none.
    for (int place = 0; place < PartyManager::DEFAULT_PARTY_SIZE; ++place)
        m_MemberTemplate->Instantiate(m_MemberContentArea)
            ->GetBelow<Button>(Which::All)
            ->Click.Add(this, &PartyLobbyUITab::OnInvitePress);

    const auto outdate = [this](const auto&) { m_IsOutdated = true; };
    auto& parties = *PartyManager::Instance();
    parties.JoinedPartyEvent.Add(this, outdate);
    parties.LeftPartyEvent.Add(this, outdate);
    parties.PartyConfigChangedEvent.Add(this, outdate);
    parties.PartyMessageEvent.Add(this, [this](const PartyChatMessage& line) {
        // A line that comes while the tab is hidden is not lost: OnEnable marks the page as
        // outdated, and the redraw fetches the messages.
        if (!Object().IsActiveInHierarchy())
            return;
        if (line.SenderPlayerId == GameDataManager::PlayerId)
            m_PartyChat->UpdateMessages(); // it stands there already, unless all was redrawn meanwhile
        else
            m_PartyChat->AddMessage(line);
    });
}

void PartyLobbyUITab::OnEnable()
{
    BaseUITab::OnEnable();
    m_IsOutdated = true;
}

void PartyLobbyUITab::OnLateUpdate()
{
    BaseUITab::OnLateUpdate();
    // The flag is cleared before the redraw, so an event raised during UpdatePanel marks the page
    // again for the next frame.
    if (std::exchange(m_IsOutdated, false))
        UpdatePanel();
}

// Without a party the page stays as it is; emptying it is the work of ClearParty.
void PartyLobbyUITab::UpdatePanel()
{
    const auto party = PartyManager::Instance()->Party();
    if (!party)
        return;
    UpdateStatus(*party);
    UpdateGameInfo(party->Config);
    UpdateMembersView(*party);
    m_PartyChat->UpdateMessages();
}

void PartyLobbyUITab::ClearParty() const
{
    // Which::All is used here and in UpdateMembersView, as places switched off below must be found
    // again when a party is shown.
    for (const auto& place : m_MemberContentArea->GetAllBelow<PartyMemberUIItem>(Which::All))
    {
        place->Setup(nullptr, false);
        place->Object().SetActive(false);
    }
    m_PartyChat->Clear();
    PartyFriendInvitePanel::Instance()->Close();
}

void PartyLobbyUITab::ToggleButtonState(bool isUsable) const
{
    m_StartButton->SetInteractable(isUsable);
}

bool PartyLobbyUITab::IsPublic()
{
    // HasParty must come first, since the party is used here without a check of its own.
    return PartyManager::HasParty() && PartyManager::Instance()->Party()->Config.IsPublic;
}

static std::string TitleOf(const Party& party)
{
    if (party.IsHost())
        return Texts::Get("mainmenu.party.title_your");
    const auto* host = party.Players.Find(party.Config.HostId);
    if (!host)
        return Texts::Get("mainmenu.party.title_anonymous");
    // The ending depends on the last letter: "Fox" is followed by "s", "Boss" by nothing. Only a
    // small s counts.
    return Texts::Get("mainmenu.party.title", host->PlayerName, host->PlayerName.ends_with('s') ? "" : "s");
}

void PartyLobbyUITab::UpdateStatus(const Party& party) const
{
    m_PartyHost->SetText(TitleOf(party));
    // The player is in the table himself, so a friend is there from two members on. A host alone
    // is told to wait for a friend and sees no start button.
    const bool hasFriend = party.Players.size() > 1;
    m_PartyStatusLabel->SetText(Texts::Get(!party.IsHost() ? "mainmenu.party.waiting_for_host_to_start"
                                           : hasFriend     ? "mainmenu.party.waiting_for_you_to_start"
                                                           : "mainmenu.party.waiting_for_friend"));
    m_StartButton->Object().SetActive(party.IsHost() && hasFriend);
    m_SettingsIcon->SetActive(party.IsHost());
}

void PartyLobbyUITab::UpdateGameInfo(const PartyConfig& config) const
{
    // Null stands for two cases, a random map and an id that is not in the table. The texts differ
    // by noMapKey, but both get the random banner.
    const auto map = config.IsRandomMap ? nullptr : GameDataManager::Maps.Find(config.MapId);
    const auto* noMapKey = config.IsRandomMap ? "global.map.random" : "global.map.unknown";
    m_Map->SetText(Texts::Get("mainmenu.party.map", map ? MapDisplay::Name(*map) : Texts::Get(noMapKey)));
    map ? MapDisplay::ShowBanner(*m_MapBanner, *map) : MapDisplay::ShowRandomBanner(*m_MapBanner);

    const auto mode = config.IsRandomGameMode ? Texts::Get("mainmenu.party.mode.random")
                                              : GUIUtil::FormatGameMode(config.GetGameMode());
    m_GameMode->SetText(Texts::Get("mainmenu.party.gamemode", mode));
    m_IsPublic->SetText(
        Texts::Get(config.IsPublic ? "mainmenu.party.create.type.public" : "mainmenu.party.create.type.private"));
}

void PartyLobbyUITab::UpdateMembersView(const Party& party) const
{
    if (party.IsHost() && !party.IsMember(GameDataManager::PlayerId))
        Log::Warning("No host assigned");

    // Members and places are walked in step. For a host in a party of 3, the first 3 places show
    // members, the 4th the invite button, and the other 4 are free without it.
    auto member = party.Players.begin();
    bool mayInvite = party.IsHost();
    for (const auto& place : m_MemberContentArea->GetAllBelow<PartyMemberUIItem>(Which::All))
    {
        place->Object().SetActive(true);
        // The place gets the address of the current entry, and the iterator moves on afterwards.
        // Members beyond the last place are not shown.
        if (member != party.Players.end())
            place->Setup(&member++->second, false);
        else
            place->Setup(nullptr, std::exchange(mayInvite, false));
    }
}

void PartyLobbyUITab::OnGameStartPressed()
{
    PartyManager::Instance()->LaunchGameStart();
}

void PartyLobbyUITab::OnShowConfig()
{
    // Being host is checked at the press, because the icon may still show an older state until the
    // next redraw.
    if (const auto party = PartyManager::Instance()->Party(); party && party->IsHost())
        PartyConfigurationUIViewController::Instance()->Open();
}

void PartyLobbyUITab::OnInvitePress()
{
    PartyFriendInvitePanel::Instance()->Open();
}

void PartyLobbyUITab::OnLeave()
{
    PartyManager::Instance()->SendLeaveParty();
}

COMPONENT(PartyLobbyUITab)
