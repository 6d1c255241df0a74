#pragma once

#include "social/clans/ClanNotices.h"
#include "web/client/WebCallbacks.h"

/// What the player does to a clan. Each wish is a call of the web API; its reply is the clan as it is then, the other
/// members are told, and an event tells how it ended. All but the first two need a clan.
class ClanManager : public ClanNotices
{
public:
    static constexpr int32_t FOUNDING_LEVEL = 5; ///< the lowest at which a player may found a clan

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

    DESCRIBE_AFTER(ClanNotices, ClanManager)

private:
    /// The two ends of a call that changes the player's clan.
    struct Ends
    {
        OnRecord<Models::ApiClan> OnSuccess;
        OnWebError OnError;
    };

    void OnCreate() override;

    /// Why the player can't found a clan; empty when he can.
    std::string FindObstacle() const;

    /// Makes a clan the player's, and subscribes its channels.
    void EnterClan(const std::shared_ptr<Models::ApiClan>& record);
    void OnClanLeft(const std::string& clanId, const std::string& playerId);

    /// A success is logged and taken, and the others are told by a function that also sees the clan as it was. A reply
    /// for a clan that is no longer the player's ends as a failure.
    Ends Change(std::string done, std::function<void(const Clan& before)> tell, std::function<void(bool)> onEnd,
                std::string failed = {});
    Ends ChangeMember(std::string done, const std::string& playerId, ClanPlayerUpdateType type, MemberEvent& event);
    Ends Answer(std::string done, const std::string& playerId, bool isAccepted);

    void AnnounceUpdate(const ClanMember& member, ClanPlayerUpdateType type) const;
};
