#pragma once

#include "core/util/MonoSingleton.h"
#include "social/clans/Clan.h"
#include "social/clans/ClanMessageHistoryItem.h"
#include "web/client/WebCallbacks.h"

#include <deque>

/// The player's clan, and what he does to it. Each wish is a call of the web API; its reply is the clan as it is then,
/// the other members are told, and an event tells how it ended. All but the ways in need a clan.
class ClanManager : public MonoSingleton<ClanManager>
{
public:
    static constexpr int32_t FOUNDING_LEVEL = 5; ///< the lowest at which a player may found a clan

    /// The clan that the player is in or waits for, or null.
    std::shared_ptr<Clan> CurrentClan() const { return m_CurrentClan; }
    bool IsInClan() const { return m_CurrentClan != nullptr; }

    /// Takes the player's clan from its record, or none; the channels stay as they are.
    void SetClan(const std::shared_ptr<Models::ApiClan>& record);

    /// Whether a record is that of the player's clan.
    bool IsInSameClan(const std::shared_ptr<Models::ApiClan>& record) const;

    /// Founds a clan.
    void CreateClan(const std::string& name, const std::string& motto, int32_t medalsRequired,
                    ClanInviteType inviteType);

    /// Joins an open clan, or asks to be let into another.
    void JoinClan(const std::string& clanId);

    /// Leave the clan, and take back the request to be let in.
    void LeaveClan();
    void CancelClanRequest(const std::string& playerId);

    /// Answer another player's request.
    void AcceptClanRequest(const std::string& playerId);
    void RejectClanRequest(const std::string& playerId);

    /// Raise or lower a member's role by one, or remove him.
    void PromoteClanMember(const std::string& playerId);
    void DemoteClanMember(const std::string& playerId);
    void KickClanMember(const std::string& playerId);

    /// Changes the motto, and who may join; when all is as it was, nothing is sent and no event follows.
    void UpdateClanSettings(const std::string& motto, ClanInviteType inviteType, int32_t medalsRequired);

    /// Has the leaderboards fetched anew, if they list the clan.
    void MarkClanLeaderboardDirty() const;

    /// Raised with an empty text and the new clan, or with what went wrong and null.
    Event<const std::string&, const std::shared_ptr<Clan>&> ClanCreatedEvent;

    /// Raised with whether the answer was given, and to whom.
    Event<bool, const std::string&> ClanRequestAcceptedEvent;
    Event<bool, const std::string&> ClanRequestRejectedEvent;

    /// Raised with true and the clan, or with false and null.
    using MemberEvent = Event<bool, const std::shared_ptr<Clan>&>;
    MemberEvent ClanMemberPromotedEvent;
    MemberEvent ClanMemberDemotedEvent;
    MemberEvent ClanMemberKickedEvent;

    // ClanChannels: the clan's two channels of the chat service, one for its lines, and one for the notices that make
    // its members ask the web API what has changed. Who only waits to be let in holds the second alone.

    /// The types of the two channels; with the clan's id behind them, their names.
    static constexpr auto CLAN_CHAT_CHANNEL_ID = "clan_chat";
    static constexpr auto CLAN_ACTION_CHANNEL_ID = "clan_action";

    static constexpr int32_t CLAN_CHAT_MAXMESSAGEHISTORY = 50; ///< lines that the service keeps
    static constexpr int32_t CLAN_CHANNEL_MAXSUBSCRIBERS = 50;
    static constexpr std::size_t MOST_LINES = 200; ///< that the game keeps

    /// Whether the player can read and write in the clan's chat.
    bool IsChatEnabled() const { return m_IsConnected && m_IsSubscribed; }

    /// The lines of that chat, the oldest first.
    const std::deque<ClanMessageHistoryItem>& MessageHistory() const { return m_MessageHistory; }

    /// Writes a line there.
    void SendTextMessage(const std::string& body) const;

    /// Raised when the chat has become usable or not, after which its lines may be others; and for each new line.
    Event<bool> ClanChatConnectionEvent;
    Event<const ClanMessageHistoryItem&> ClanChatEvent;

    /// Take what the chat client reports.
    void OnConnected();
    void OnDisconnected();
    void OnSubscribedChannel(const std::string& channel);
    void OnUnsubscribedChannel(const std::string& channel);

    // ClanNotices: what the others do to the clan. Who has left it may still write on its channels, so a notice is only
    // a reason to ask the web API, and a line counts only from whom that lists, under the name that it gives him.

    /// Fetches the player's clan anew, and then tells whether that has worked. He may turn out to have none any more.
    void RefreshClanData(const std::string& clanId, std::function<void(bool isLoaded)> onDone = {});

    /// Raised with the player's own id when his wish to join was answered, and tells whether it was taken. With
    /// another's id, that one has asked to join (false) or has got his answer (true).
    Event<bool, const std::string&> ClanJoinedEvent;

    /// Raised when somebody is out of the clan, or with false when the player's wish to leave has failed.
    Event<bool, const std::string&> ClanLeftEvent;

    /// Raised when the player or another member has changed the settings; with false and null when that has failed.
    Event<bool, const std::shared_ptr<Clan>&> ClanSettingsUpdatedEvent;

    /// Take a message of either channel; one that can't be read raises ParseError.
    void OnClanChatMessage(const std::string& channel, const std::string& sender, const std::string& text);
    void OnClanActionMessage(const std::string& channel, const std::string& sender, const std::string& text);

    DESCRIBE_AFTER(MonoSingleton, ClanManager)

private:
    /// The two ends of a call that changes the player's clan.
    struct Ends
    {
        OnRecord<Models::ApiClan> OnSuccess;
        OnWebError OnError;
    };

    /// What waits for one reply of the web API, in the order in which it came.
    using Fetch = std::vector<std::function<void()>>;

    void OnCreate() override;

    /// The player's clan, and its id; both raise InvalidOperation when he has none.
    const Clan& OwnClan() const;
    const std::string& ClanId() const { return OwnClan().Id; }
    bool IsPending() const;

    /// Why the player can't found a clan; empty when he can.
    std::string FindObstacle() const;

    /// Makes a clan the player's, and subscribes its channels.
    void EnterClan(const std::shared_ptr<Models::ApiClan>& record);
    void OnClanLeft(const std::string& clanId, const std::string& playerId);

    /// A success is logged and taken, and the others are told by a function that also sees the clan as it was. A reply
    /// for a clan that is no longer the player's ends as a failure. Without a reply, the clan shows whether it is made.
    Ends Change(std::string done, std::function<bool(const Clan& before)> isMade,
                std::function<void(const Clan& before)> tell, std::function<void(bool)> onEnd, std::string failed = {});
    Ends ChangeMember(std::string done, const std::string& playerId, ClanPlayerUpdateType type, MemberEvent& event);
    Ends Answer(std::string done, const std::string& playerId, bool isAccepted);

    /// Tells whether a player is something else in the clan by now.
    std::function<bool(const Clan& before)> HasNewRole(const std::string& playerId) const;

    void AnnounceUpdate(const ClanMember& member, ClanPlayerUpdateType type) const;

    std::string ChatChannel() const { return CLAN_CHAT_CHANNEL_ID + ClanId(); }
    std::string ActionChannel() const { return CLAN_ACTION_CHANNEL_ID + ClanId(); }

    void OpSubscribeChatChannel();
    void OpSubscribeActionChannel() const;
    void OpUnsubscribeChatChannel();
    void OpUnsubscribeActionChannel() const;

    /// Leaves both channels, and forgets the clan.
    void ForgetClan();

    /// Tells all members of a change, on both channels.
    template <class Record> void Announce(const Record& notice) const { Announce(ClanMessageContainer::Of(notice)); }
    void Announce(const ClanMessageContainer& container) const;
    void AnnounceArrival() const;

    /// Adds a line to the chat, for which the oldest may have to go.
    void AddLine(const ClanMessageHistoryItem& line);

    template <class Record> void OnLine(const Record& message);

    /// How the clan lists a player, if it does.
    std::optional<ClanMember> FindWriter(const std::string& playerId) const;

    void OnPlayerUpdate(const ClanPlayerUpdateMessage& notice);
    void OnRequest(const ClanRequestMessage& notice);
    void OnResponse(const ClanResponseMessage& notice);
    void OnSettingsUpdated(const ClanSettingsUpdatedMessage& notice);

    /// Takes up the chat, once the player has been let in.
    void OnAccepted();

    /// Take note that the player is out of the clan, and that somebody says so.
    void OnDismissed();
    void OnDismissedBy(const std::string& senderId);

    /// Takes the record of the player's clan, here and into his profile.
    void TakeRecord(const std::shared_ptr<Models::ApiClan>& record);

    /// Fetches the clan after a notice of some kind, and goes on if it is still the player's.
    void Reload(std::string_view kind, std::function<void()> then);

    /// The same for any reason; the fetch that is under way may do, unless it has to begin from now on.
    void AfterFetch(bool mustBeNew, std::function<void()> then);
    void BeginFetch();

    std::shared_ptr<Clan> m_CurrentClan;
    bool m_FirstJoinedClan = false; ///< the player has yet to tell that he has come
    bool m_IsConnected = false;
    bool m_IsSubscribed = false; ///< to the chat channel
    std::deque<ClanMessageHistoryItem> m_MessageHistory;
    std::deque<Fetch> m_Fetches; ///< the one under way, and at most one after it, however many notices come
};
