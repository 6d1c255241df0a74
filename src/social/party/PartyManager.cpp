/*
 * Keeps the player's party in step with what comes in on its two chat channels. Incoming text is
 * read as a container, checked by kind and channel, applied to m_Party and then raised as an event
 * for the views. What the player does is published first and takes effect when it is received.
 * KeepHost runs after arrivals and departures, so that the host is always sought among the
 * members. A start leads from the regions to a Starting event; on it the host opens matchmaking at
 * once, the others after HEAD_START, and m_PartyStarting keeps a second start out.
 */
#include "social/party/PartyManager.h"

#include "core/flow/GameManager.h"
#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "menus/matchmaking/MatchmakingUIViewController.h"
#include "net/client/GameServerManager.h"
#include "social/chat/ChatManager.h"
#include "social/party/PartyConfigLines.h"
#include "ui/modals/ToasterNotificationUIController.h"
#include "web/cache/GameDataManager.h"

static constexpr float ARRIVAL_TOAST_SECONDS = 2;
static constexpr float HEAD_START = 5; // seconds in which the host makes the room

static void Toast(std::string text, float seconds, std::function<bool()> isStillTrue)
{
    ToasterNotificationUIController::Instance()->ShowNotification(
        {.Title = LocalisationManager::Get("mainmenu.party.notif.title"),
         .Body = std::move(text),
         .DisplayTime = seconds,
         .IsStillTrue = std::move(isStillTrue)});
}

static void WarnOfKind(const PartyMessageContainer& container)
{
    if (!container.MessageType.empty())
        Log::Warning(Format("Unknown party message received: {0}", container.MessageType));
}

// Lines.

bool PartyManager::SendPartyChatMessage(const PartyChatMessage& line) const
{
    // Without a party this is false before the channel is touched. The line is not stored here,
    // but in OnPartyChatMessageReceived once it comes in.
    return m_Party &&
           ChatManager::Instance()->PublishPartyMessage(m_Party->ChatChannel->Name, PartyMessageContainer::Of(line));
}

void PartyManager::OnPartyChatMessage(const std::string& channel, const std::string& sender, const std::string& text)
{
    const auto container = ReadJson<PartyMessageContainer>(text, CHAT_KEYS);
    if (container.MessageType != EnumName(PartyChatMessage::KIND))
        return WarnOfKind(container);
    // Lines of other channels are dropped. The handler uses m_Party without a check and relies on
    // this test.
    if (IsChatChannel(channel))
        container.ReadFrom<PartyChatMessage>(sender, std::bind_front(&PartyManager::OnPartyChatMessageReceived, this));
}

void PartyManager::OnPartyChatMessageReceived(const PartyChatMessage& line)
{
    m_Party->AddMessage(PartyChatMessageType::Normal, line.SenderPlayerId, line.ChatMessage);
    // Listeners get a copy, so their line stays valid even if one of them changes the list of
    // messages.
    PartyMessageEvent(PartyChatMessage(m_Party->Messages.back()));
}

// What the members do.

void PartyManager::OnPartyActionMessage(const std::string& channel, const std::string& sender, const std::string& text)
{
    const auto container = ReadJson<PartyMessageContainer>(text, CHAT_KEYS);
    if (container.MessageType == EnumName(PartyEvent::KIND))
    {
        if (!IsActionChannel(channel))
            return Log::Warning("Can't receive party events while not in a party.");
        container.ReadFrom<PartyEvent>(sender, std::bind_front(&PartyManager::OnPartyEventReceived, this));
    }
    else if (container.MessageType == EnumName(PartyConfig::KIND))
    {
        if (!IsActionChannel(channel))
            return Log::Warning("Can't update party config while not in a party.");
        // Settings from anybody but the current host are dropped without a word. The host himself
        // may name another host in them.
        if (sender == m_Party->Config.HostId)
            OnPartyConfigReceived(container.Body<PartyConfig>());
    }
    else
        WarnOfKind(container);
}

void PartyManager::OnPartyEventReceived(const PartyEvent& event)
{
    switch (event.GetPartyEventType())
    {
    case PartyEventType::Joined:
        return OnMemberJoined(event);
    case PartyEventType::Left:
        return OnMemberLeft(event.SenderPlayerId);
    case PartyEventType::Starting:
        return OnStarting(event);
    // The settings come in a message of their own kind, so there is nothing to do for this event.
    case PartyEventType::ConfigChanged:
        return;
    }
}

void PartyManager::OnMemberJoined(const PartyEvent& event)
{
    m_Party->AddPlayer(event.SenderPlayerId, event.SenderPlayerName);
    // The player's own event is the proof that he has arrived: it ends the wait and uses up the
    // invitations, and gives neither line nor toast.
    if (event.SenderPlayerId == GameDataManager::PlayerId)
    {
        EndWait();
        RemoveInvitations(m_Party->PartyId);
        KeepHost(); // all others may have left while the player was on his way
    }
    else
    {
        const auto line = LocalisationManager::Get("mainmenu.party.notif.x_joined", event.SenderPlayerName);
        m_Party->AddMessage(PartyChatMessageType::PlayerJoined, event.SenderPlayerId, line);
        // The condition may be asked after this call, so it holds its own copy of the id and looks
        // for the party afresh.
        Toast(line, ARRIVAL_TOAST_SECONDS,
              [this, id = event.SenderPlayerId] { return m_Party && m_Party->IsMember(id); });
    }
    JoinedPartyEvent(event);
}

// Enters nobody; a member is added by OnMemberJoined when his Joined event arrives.
void PartyManager::OnPlayerSubscribedChannel(const std::string& channel, const std::string& playerId) const
{
    if (IsChatChannel(channel))
        Log::Warning(Format("User '{0}' joined party", playerId));
}

void PartyManager::OnPlayerUnsubscribedChannel(const std::string& channel, const std::string& playerId)
{
    if (IsChatChannel(channel))
        OnMemberLeft(playerId);
}

void PartyManager::OnMemberLeft(const std::string& playerId)
{
    // The name has to be read before RemovePlayer, as both the line and the event need it.
    const auto name = m_Party->GetMemberName(playerId);
    m_Party->AddMessage(PartyChatMessageType::PlayerLeft, playerId,
                        LocalisationManager::Get("mainmenu.party.notif.x_left_the_party", name));
    m_Party->RemovePlayer(playerId);
    LeftPartyEvent({EnumName(PartyEventType::Left), playerId, name});
    KeepHost();
}

// Settings.

// Each member decides this by himself; they agree because their tables are in the same order.
void PartyManager::KeepHost()
{
    // With an empty table there is nobody to choose, and begin() below could not be read.
    if (!m_Party || m_Party->Players.empty() || m_Party->IsMember(m_Party->Config.HostId))
        return;

    // A copy is changed, not the party's own settings, or PartyConfigLines would find no
    // difference to tell.
    auto config = m_Party->Config;
    config.HostId = m_Party->Players.begin()->first;
    Log::Warning(Format("Setting new host: {0}", config.HostId));
    // Must come before sending, because SendPartyConfig publishes only for the host. If a leaves a
    // party of a, b and c, both others set b as host, but only b then sends; c accepts it because
    // he has b as host already.
    OnPartyConfigReceived(config);
    SendPartyConfig(config);
}

void PartyManager::SendPartyConfig(const PartyConfig& config) const
{
    if (m_Party && m_Party->IsHost())
        PublishAction(PartyMessageContainer::Of(config));
}

void PartyManager::OnPartyConfigReceived(const PartyConfig& config)
{
    // The lines need the old settings, so they are made before SetConfig; the event comes last, so
    // that its listeners find the new ones in place.
    for (const auto& line : PartyConfigLines(*m_Party, config))
        m_Party->AddMessage(PartyChatMessageType::ConfigUpdated, config.HostId, line);
    m_Party->SetConfig(config);
    PartyConfigChangedEvent(config);
}

// On his way in the player may have missed something, such as who has become the host; that is whoever can write here.
void PartyManager::OnChannelPropertiesUpdated(const std::string& channel, const std::string& writer)
{
    const auto& ownId = GameDataManager::PlayerId;
    // The player's own writes are skipped, and so are the host's once the player is a member,
    // since settings then reach him as messages. Before his arrival the host's writes are read
    // too.
    if (!IsChatChannel(channel) || writer == ownId || (m_Party->IsMember(ownId) && writer == m_Party->Config.HostId))
        return;
    m_Party->ReadChannelProperties();
    PartyConfigChangedEvent(PartyConfig(m_Party->Config));
}

// The way into a match.

/// Goes on as soon as the regions are known, or gives up.
static void WithRegions(const std::function<void()>& goOn, const std::function<void()>& giveUp)
{
    // Known regions make goOn run within this call; otherwise it runs later, when the party may
    // have changed. Callbacks must therefore check their conditions themselves.
    if (GameServerManager::HasRegions())
        return goOn();
    // A lost connection counts as a failure too; its cause is not passed on.
    GameServerManager::Instance()->GetRegions({goOn, giveUp, [giveUp](Realtime::DisconnectCause) { giveUp(); }});
}

/// The screen that finds a room, set to what a party wants; the client is set to its region.
static MatchmakingUIViewController& MatchmakingFor(const PartyConfig& config)
{
    GameServerManager::FindClient()->Region = config.Region;
    auto& matchmaking = *MatchmakingUIViewController::Instance();
    matchmaking.PublicRoom = config.IsPublic;
    matchmaking.SearchGameMode = config.GetGameMode();
    matchmaking.SearchMap = config.MapId;
    return matchmaking;
}

void PartyManager::LaunchGameStart()
{
    // Giving up needs no cleaning up here, because m_PartyStarting is not set before the Starting
    // event comes back.
    if (m_Party && m_Party->IsHost())
        WithRegions([this] { SendStartGame(); }, [] {});
}

void PartyManager::SendStartGame() const
{
    // Checked again, since the player may have left or lost the lead while the regions were
    // fetched.
    if (m_Party && m_Party->IsHost())
        PublishAction(PartyMessageContainer::Of(
            PartyEvent{EnumName(PartyEventType::Starting), GameDataManager::PlayerId, "Host"}));
}

// Uses m_Party without a check; OnStarting calls it while the party is there.
void PartyManager::StartMatchmakingRoom() const
{
    std::vector<std::string> others;
    for (const auto& [id, member] : m_Party->Players)
        if (id != GameDataManager::PlayerId)
            others.push_back(id);

    auto& matchmaking = MatchmakingFor(m_Party->Config);
    matchmaking.ExpectedUsers = others;
    matchmaking.Open();
}

void PartyManager::OnStarting(const PartyEvent& event)
{
    // The host comes through here as well, by his own event. A start is ignored if it is not from
    // the host, if one is under way already, or if the player is not in the menus.
    if (event.SenderPlayerId != m_Party->Config.HostId || m_PartyStarting || !GameManager::IsMenu())
        return;

    // Set before anything is opened; from here on further Starting events are ignored until
    // ClearPartyStartingFlag.
    m_PartyStarting = true;
    if (m_Party->IsHost())
        StartMatchmakingRoom();
    else
    {
        Toast(LocalisationManager::Get("mainmenu.party.notif.game_starting_in_5s"), HEAD_START,
              [this] { return m_PartyStarting; });
        m_JoinPartyGame = StartTask(JoinPartyGame(event.SenderPlayerId));
    }
    GameStartingEvent(event);
}

// The id is taken by value because the coroutine goes on after the wait, when the event it came
// from may be gone.
Task PartyManager::JoinPartyGame(std::string hostId)
{
    co_await Seconds(HEAD_START);
    // If the regions can't be had, the flag is cleared, or this player would ignore the next
    // start.
    WithRegions([this, hostId] { OpenMatchmakingRoom(hostId); }, [this] { ClearPartyStartingFlag(); });
}

void PartyManager::OpenMatchmakingRoom(const std::string& hostId)
{
    // In the seconds of waiting the party may have ended, the host may have changed, or the player
    // may have left the menus; the start is then dropped and the flag freed.
    if (!m_Party || m_Party->Config.HostId != hostId || !GameManager::IsMenu())
        return ClearPartyStartingFlag();

    auto& matchmaking = MatchmakingFor(m_Party->Config);
    matchmaking.RoomSearch = false;
    matchmaking.SearchHost = hostId;
    matchmaking.Open();
}

COMPONENT(PartyManager)
