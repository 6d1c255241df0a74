#pragma once

#include "social/clans/ClanChannels.h"

/// Follows what the others do to the player's clan. Who has left it may still write on its channels, so a notice is
/// only a reason to ask the web API, and a line counts only from whom that lists, under the name that it gives him.
class ClanNotices : public ClanChannels
{
public:
    void OnConnected() override;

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

    DESCRIBE_AFTER(ClanChannels, ClanNotices)

protected:
    /// Takes the record of the player's clan, here and into his profile.
    void TakeRecord(const std::shared_ptr<Models::ApiClan>& record) const;

    /// Takes note that the player is out of the clan.
    void OnDismissed();

private:
    /// What waits for one reply of the web API, in the order in which it came.
    using Fetch = std::vector<std::function<void()>>;

    template <class Record> void OnLine(const Record& message);

    /// How the clan lists a player, if it does.
    std::optional<ClanMember> FindWriter(const std::string& playerId) const;

    void OnPlayerUpdate(const ClanPlayerUpdateMessage& notice);
    void OnRequest(const ClanRequestMessage& notice);
    void OnResponse(const ClanResponseMessage& notice);
    void OnSettingsUpdated(const ClanSettingsUpdatedMessage& notice);

    /// Takes up the chat, once the player has been let in.
    void OnAccepted();

    /// Takes note that somebody says the player is out of the clan.
    void OnDismissedBy(const std::string& senderId);

    /// Fetches the clan after a notice of some kind, and goes on if it is still the player's.
    void Reload(std::string_view kind, std::function<void()> then);

    /// The same for any reason; the fetch that is under way may do, unless it has to begin from now on.
    void AfterFetch(bool mustBeNew, std::function<void()> then);
    void BeginFetch();

    std::deque<Fetch> m_Fetches; ///< the one under way, and at most one after it, however many notices come
};
