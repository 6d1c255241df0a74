/*
 * Takes the player into a party and out of it by way of two chat channels. Creating or joining
 * opens a wait, notes the wanted id and subscribes the chat channel. Its confirmation builds
 * m_Party and subscribes the action channel, whose confirmation makes the player announce himself.
 * m_WantedPartyId tells a current answer from a late one, and lets OnConnected resume after a lost
 * connection. Leaving, refusal, a disbanded party and a lost channel all end in EndParty, which
 * clears this state.
 */
#include "core/flow/GameManager.h"
#include "core/text/LocalisationManager.h"
#include "engine/base/Hash.h"
#include "engine/base/Random.h"
#include "menus/dock/DockNavUIViewController.h"
#include "menus/matchmaking/MatchmakingUIViewController.h"
#include "net/client/GameServerManager.h"
#include "social/chat/ChatManager.h"
#include "social/party/PartyManager.h"
#include "ui/modals/PopupModalUIViewController.h"
#include "ui/modals/ProgressModalUIViewController.h"
#include "web/cache/GameDataManager.h"

static constexpr std::size_t ID_BYTES = 32; // who knows the id can join, so nobody must guess it
static constexpr float CANCEL_SECONDS = 10; // after which the player needn't wait for his arrival
static constexpr float LONGEST_CANCEL = 10; // seconds that the way out of matchmaking may take
static constexpr auto ALREADY_HELD = "Cannot join the same party chat channel twice or party doesn't exist.";

static Chat::ChatClient& Client()
{
    return ChatManager::Instance()->ChatClient();
}

static Realtime::Properties PropertiesOf(const std::string& channelType, const std::string& partyId)
{
    return {{ChatEventListener::CHANNEL_TYPE, channelType}, {Party::ID_PROPERTY, partyId}};
}

static PartyEvent OwnEvent(PartyEventType type)
{
    return {EnumName(type), GameDataManager::PlayerId, GameDataManager::PlayerName()};
}

bool PartyManager::HasParty()
{
    // The first test lets this be asked before the manager exists, as Instance is then not
    // reached.
    return IsInitialized() && Instance()->Party();
}

bool PartyManager::IsChatChannel(const std::string& channel) const
{
    return m_Party && channel == m_Party->ChatChannel->Name;
}

bool PartyManager::IsActionChannel(const std::string& channel) const
{
    // The whole name is compared, because one type is the beginning of the other: for the id "ab"
    // the channels are "partyab" and "partyactionab", and both start with "party".
    return m_Party && channel == PARTY_ACTION_CHANNEL_ID + m_Party->PartyId;
}

void PartyManager::PublishAction(const PartyMessageContainer& container) const
{
    if (!ChatManager::Instance()->IsConnected())
        return PopupModalUIViewController::Instance()->ShowMessage(LocalisationManager::Get("mainmenu.chat.offline"));
    ChatManager::Instance()->PublishPartyMessage(PARTY_ACTION_CHANNEL_ID + m_Party->PartyId, container);
}

// The way in.

void PartyManager::BeginWait(std::string_view key)
{
    m_IsWaiting = true;
    // Kept so that OnConnected can tell whether the same player is still logged in, and
    // OnDisconnected knows whom to remove.
    m_MemberId = GameDataManager::PlayerId;
    ProgressModalUIViewController::Instance()->Open(LocalisationManager::Get(key), CANCEL_SECONDS, [this] {
        m_IsWaiting = false;
        // Without a party yet, EndParty clears the wanted id, and OnSubscribedChatChannel then
        // turns a late confirmation away.
        m_Party ? SendLeaveParty() : EndParty(); // else he would join later
    });
}

void PartyManager::EndWait()
{
    // The flag makes a second call harmless, and keeps this from closing a modal that the wait
    // didn't open.
    if (std::exchange(m_IsWaiting, false))
        ProgressModalUIViewController::Instance()->Close();
}

void PartyManager::SendCreateParty(const PartyConfig& config)
{
    if (m_Party)
        return Log::Warning("You must leave your current party before trying to create a new party.");
    BeginWait("mainmenu.party.create.progress");
    // While this is set, OnConnected makes the channel again instead of joining it.
    m_NewConfig = config;
    // The 32 random bytes become an id of 64 hex digits.
    OpCreatePartyChannel(ToHex(Random::SecretBytes(ID_BYTES)), config);
}

void PartyManager::SendJoinParty(const std::string& partyId)
{
    if (m_Party)
        return Log::Warning("You must leave your current party before trying to join a new party.");
    BeginWait("mainmenu.party.join.progress");
    // A config left from an earlier attempt would make OnConnected create this party instead of
    // joining it.
    m_NewConfig.reset();
    OpSubscribePartyChannel(partyId);
}

/// Shows the party's page, for which a search for a match has to end.
static void GoToParty()
{
    const auto matchmaking = MatchmakingUIViewController::Instance();
    const auto isBack = [matchmaking] { return !matchmaking || !matchmaking->Cancelling(); };
    // The conditions are tested inside as well, so that whoever calls this, the page changes only
    // in the menu and with no cancelling under way.
    const auto open = [isBack] {
        if (isBack() && GameManager::IsMenu())
            DockNavUIViewController::Instance()->GoToParty();
    };
    if (!matchmaking || !matchmaking->IsShown())
        return open();

    matchmaking->OnCancelButtonPressed();
    GameManager::Instance()->InvokeWhenReady(open, isBack, {}, 0, LONGEST_CANCEL);
}

void PartyManager::AcceptInvitation(const std::string& partyId)
{
    const auto join = [=, this] {
        // Leaving comes first, as SendJoinParty refuses while m_Party is set. It also clears the
        // wanted id, which joining then sets anew. Without a party it returns at once.
        SendLeaveParty();
        SendJoinParty(partyId);
        GoToParty();
    };
    if (!m_Party)
        return join();
    // An invitation to the present party just shows its page; nothing is left or joined.
    if (m_Party->PartyId == partyId)
        return GoToParty();
    PopupModalUIViewController::Instance()->ShowMessage(LocalisationManager::Get("mainmenu.party.leave_to_join"), join,
                                                        {}, PopupStyle::OkCancel,
                                                        LocalisationManager::Get("mainmenu.party.leave"));
}

void PartyManager::RemoveInvitations(const std::string& partyId)
{
    const auto chat = ChatManager::Instance();
    for (const auto& [id, entry] : chat->Friends())
        if (entry->HasInvitationTo(partyId))
            chat->RemovePartyRequests(id);
}

void PartyManager::OpCreatePartyChannel(const std::string& partyId, const PartyConfig& config)
{
    if (Client().PublicChannels().contains(PARTY_CHANNEL_ID + partyId))
        return Log::Warning("Cannot create the same party chat channel twice.");
    auto properties = PropertiesOf(PARTY_CHANNEL_ID, partyId);
    // The settings travel with the subscription, since the Party constructor needs them as soon as
    // the channel is confirmed. The leading colons are needed because in this class Party is a
    // method.
    properties[::Party::CONFIG_PROPERTY] = WriteJson(config, CHAT_KEYS);
    m_WantedPartyId = partyId;
    Log::Warning(Format("Party ID: {0}", partyId));
    Client().Subscribe(PARTY_CHANNEL_ID + partyId, DEFAULT_PARTY_HISTORY, {true, DEFAULT_PARTY_SIZE}, properties);
}

void PartyManager::OpSubscribePartyChannel(const std::string& partyId)
{
    if (Client().PublicChannels().contains(PARTY_CHANNEL_ID + partyId))
        return Log::Warning(ALREADY_HELD);
    m_WantedPartyId = partyId;
    // No settings are passed here. If the party is gone and this subscription makes a new channel,
    // their absence is what raises the ParseError in OnSubscribedChatChannel.
    Client().Subscribe(PARTY_CHANNEL_ID + partyId, DEFAULT_PARTY_HISTORY, {.PublishSubscribers = true},
                       PropertiesOf(PARTY_CHANNEL_ID, partyId));
}

void PartyManager::OnSubscribedChatChannel(const std::string& channel)
{
    Log::Info("Joined party chat channel(Id):" + channel);
    const auto partyId = channel.substr(std::string_view(PARTY_CHANNEL_ID).size());
    if (partyId != m_WantedPartyId) // the player has changed his mind meanwhile
        return OpUnsubscribeChannel(partyId);

    try
    {
        m_Party = std::make_shared<::Party>(partyId, Client().TryGetChannel(channel));
    }
    catch (const ParseError&) // the channel had ended, and the player has made an empty one
    {
        // These invitations lead nowhere now, so they are taken away before the player is told.
        RemoveInvitations(partyId);
        return GiveUp(partyId, "mainmenu.party.notif.disbanded");
    }
    // The party exists from here on, so a reconnection has to join it. The wanted id stays for
    // that purpose.
    m_NewConfig.reset();
    OpSubscribeActionChannel(partyId);
}

void PartyManager::OpSubscribeActionChannel(const std::string& partyId)
{
    if (Client().PublicChannels().contains(PARTY_ACTION_CHANNEL_ID + partyId))
        return Log::Warning(ALREADY_HELD);
    Client().Subscribe(PARTY_ACTION_CHANNEL_ID + partyId, 0, {}, PropertiesOf(PARTY_ACTION_CHANNEL_ID, partyId));
}

void PartyManager::OnSubscribedActionChannel(const std::string& channel) const
{
    Log::Info("Joined party action channel(Id):" + channel);
    // If the player has left meanwhile, m_Party is null or another party, and nothing is
    // announced.
    if (IsActionChannel(channel))
        PublishAction(PartyMessageContainer::Of(OwnEvent(PartyEventType::Joined)));
}

void PartyManager::OnConnected()
{
    if (m_WantedPartyId.empty())
        return;
    if (m_MemberId != GameDataManager::PlayerId) // somebody else has logged in
        return EndParty();
    // A config still held means that the new channel was never confirmed, so it is requested again
    // under the same id.
    m_NewConfig ? OpCreatePartyChannel(m_WantedPartyId, *m_NewConfig) : OpSubscribePartyChannel(m_WantedPartyId);
}

// The ways out.

/// Goes back from the party's region to the player's own, but not during a match, which he may have to enter again.
static void RestoreRegion()
{
    const auto restore = [] {
        // UpdateRegion runs once the regions are known; if they aren't, they are fetched first and
        // it follows as the callback.
        const auto update = [] { GameServerManager::FindClient()->UpdateRegion(); };
        GameServerManager::HasRegions() ? update() : GameServerManager::Instance()->UpdateRegions({update});
    };
    GameManager::Instance()->InvokeWhenReady(restore, GameManager::IsMenu);
}

void PartyManager::SendLeaveParty()
{
    if (!m_Party)
        return;
    // The id is read from m_Party, so this has to precede EndParty. When the service reports the
    // channel's end afterwards, OnUnsubscribedChannel finds no party and doesn't end it twice.
    OpUnsubscribeChannel(m_Party->PartyId);
    EndParty();
}

void PartyManager::OpUnsubscribeChannel(const std::string& partyId)
{
    if (Client().PublicChannels().contains(PARTY_CHANNEL_ID + partyId))
        Client().Unsubscribe({PARTY_CHANNEL_ID + partyId, PARTY_ACTION_CHANNEL_ID + partyId});
}

void PartyManager::OnRefusedChannel(const std::string& channel)
{
    // A refusal for a party that is no longer wanted is ignored.
    if (channel == PARTY_CHANNEL_ID + m_WantedPartyId)
        GiveUp(m_WantedPartyId, "mainmenu.party.notif.full");
}

void PartyManager::GiveUp(const std::string& partyId, std::string_view key)
{
    OpUnsubscribeChannel(partyId);
    EndWait();
    PopupModalUIViewController::Instance()->ShowMessage(LocalisationManager::Get(key));
    // This comes last because partyId may refer to m_WantedPartyId itself, as it does from
    // OnRefusedChannel, and EndParty empties that.
    EndParty();
}

void PartyManager::OnUnsubscribedChannel(const std::string& channel)
{
    if (!IsChatChannel(channel))
        return;
    Log::Info("Left party channel(Id):" + channel);
    EndParty();
}

void PartyManager::EndParty()
{
    StopTask(m_JoinPartyGame);
    ClearPartyStartingFlag();
    // The region is restored only if there was a party to leave. The event below is raised in
    // either case, so a wait that was cancelled early reports it too.
    if (std::exchange(m_Party, nullptr))
        RestoreRegion();
    m_WantedPartyId.clear();
    LeftPartyEvent(OwnEvent(PartyEventType::Left));
}

void PartyManager::OnDisconnected()
{
    // The party and the wanted id are kept, so that OnConnected can bring the player back. He is
    // removed under the id with which he asked to enter.
    if (m_Party)
        m_Party->RemovePlayer(m_MemberId);
}

void PartyManager::OnQuit()
{
    MonoSingleton::OnQuit();
    // On quitting the party is just dropped: EndParty isn't called, so no event is raised and no
    // region restored.
    m_Party.reset();
}
