#include "social/clans/ClanManager.h"

#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebClient.h"
#include "web/client/WebRequestError.h"

using Record = std::shared_ptr<Models::ApiClan>;

static const std::string& OwnId()
{
    return GameDataManager::PlayerId;
}

/// Whether a call has failed because the clan is no more, or the player whom it is about isn't in it.
static bool IsGone(const WebRequestError& error)
{
    return error.HttpStatusCode == HttpStatusCode::NotFound;
}

/// Whether the player has no clan by his profile.
static bool IsOut()
{
    return !GameDataManager::Profile()->Clan;
}

void ClanManager::OnCreate()
{
    MonoSingleton::OnCreate();
    GameDataManager::OnLoggedIn.Add(this, [this] { SetClan(GameDataManager::Profile()->Clan); });
    GameDataManager::OnProfileUpdated.Add(this, [this] {
        const auto clan = GameDataManager::Profile()->Clan;
        if (clan && !IsInClan())
        {
            EnterClan(clan); // the answer to his request was lost
            ClanJoinedEvent(true, OwnId());
        }
        else if (clan)
            SetClan(clan);
        else if (IsInClan())
            RefreshClanData(ClanId()); // he is out, unless he has joined since that was asked
    });
}

// The ways in.

std::string ClanManager::FindObstacle() const
{
    if (IsInClan())
        return LocalisationManager::Get("mainmenu.clans.create.error_in_clan");
    if (GameDataManager::Profile()->Level < FOUNDING_LEVEL)
        return LocalisationManager::Get("mainmenu.clans.create.error_level_x", FOUNDING_LEVEL);
    return GameDataManager::Player->IsRegistered ? "" : LocalisationManager::Get("mainmenu.clans.create.error_guest");
}

void ClanManager::CreateClan(const std::string& name, const std::string& motto, int32_t medalsRequired,
                             ClanInviteType inviteType)
{
    if (const auto obstacle = FindObstacle(); !obstacle.empty())
    {
        Log::Error(obstacle);
        return ClanCreatedEvent(obstacle, nullptr);
    }

    const auto onSuccess = [this](const Record& record) {
        Log::Info("Successfully created clan.");
        EnterClan(record);
        ClanCreatedEvent("", CurrentClan());
    };
    const auto onError = [this](const WebRequestError& error) {
        Log::Info("Could not create clan:" + error.ToString());
        ClanCreatedEvent(error.Explain(error.Message), nullptr);
    };
    const auto onEntered = [this] { ClanCreatedEvent("", CurrentClan()); };
    WebClient::CreateClan(OwnId(), name, motto, medalsRequired, inviteType, onSuccess,
                          UnlessMade(std::bind_front(&ClanManager::IsInClan, this), onEntered, onError));
}

void ClanManager::JoinClan(const std::string& clanId)
{
    if (IsInClan())
    {
        Log::Info("You are already in a clan:" + m_CurrentClan->Name);
        return ClanJoinedEvent(false, OwnId());
    }

    const auto onEntered = [this] {
        m_FirstJoinedClan = m_CurrentClan->ClanMembers.Contains(OwnId());
        if (m_FirstJoinedClan)
            Log::Info(Format("Successfully joined the clan {0} with role {1}.", m_CurrentClan->Name,
                             m_CurrentClan->GetMemberRole(OwnId())));
    };
    const auto onSuccess = [=, this](const Record& record) {
        EnterClan(record);
        onEntered();
        ClanJoinedEvent(true, OwnId());
    };
    const auto onError = [this](const WebRequestError& error) {
        Log::Info("Could not join clan:" + error.ToString());
        ClanJoinedEvent(false, OwnId());
    };
    WebClient::RequestToJoinClan(OwnId(), clanId, onSuccess,
                                 UnlessMade(std::bind_front(&ClanManager::IsInClan, this), onEntered, onError));
}

void ClanManager::EnterClan(const Record& record)
{
    SetClan(record);
    GameDataManager::Profile()->Clan = record;
    OpSubscribeChatChannel();
    OpSubscribeActionChannel();
}

// The ways out.

void ClanManager::LeaveClan()
{
    if (!IsInClan())
    {
        Log::Error("Player not in any clan.");
        return ClanLeftEvent(false, "");
    }

    const auto clanId = m_CurrentClan->Id;
    const auto onSuccess = [=, this](const Record&) {
        Log::Info("Successfullyy left clan.");
        if (m_CurrentClan && m_CurrentClan->Id == clanId)
            AnnounceUpdate({OwnId(), GameDataManager::PlayerName(), m_CurrentClan->GetMemberRole(OwnId())},
                           ClanPlayerUpdateType::Left);
        MarkClanLeaderboardDirty();
        OnClanLeft(clanId, OwnId());
    };
    const auto onError = [=, this](const WebRequestError& error) {
        Log::Info("Could not leave clan:" + error.ToString());
        IsGone(error) ? OnClanLeft(clanId, OwnId()) : ClanLeftEvent(false, "");
    };
    WebClient::LeaveClan(OwnId(), clanId, onSuccess, UnlessMade(IsOut, std::bind_front(onSuccess, nullptr), onError));
}

void ClanManager::CancelClanRequest(const std::string& playerId)
{
    const auto clanId = ClanId();
    const auto onSuccess = [=, this](bool) {
        Log::Info("Successfully canceled clan request.");
        OnClanLeft(clanId, playerId);
    };
    const auto onError = [=, this](const WebRequestError& error) {
        Log::Info(error.ToString());
        IsGone(error) ? OnClanLeft(clanId, playerId) : ClanLeftEvent(false, playerId);
    };
    WebClient::CancelClanRequest(playerId, clanId, onSuccess,
                                 UnlessMade(IsOut, std::bind_front(onSuccess, true), onError));
}

void ClanManager::OnClanLeft(const std::string& clanId, const std::string& playerId)
{
    if (m_CurrentClan && m_CurrentClan->Id == clanId)
        ForgetClan();
    if (!m_CurrentClan)
        GameDataManager::Profile()->Clan.reset();
    ClanLeftEvent(true, playerId);
}

void ClanManager::MarkClanLeaderboardDirty() const
{
    const auto isOwn = [this](const auto& entry) { return entry->Id == m_CurrentClan->Id; };
    if (IsInClan() && std::ranges::any_of(GameDataManager::ClansLeaderboard, isOwn))
        GameDataManager::IsLeaderboardDirty = true;
}

// Changes.

ClanManager::Ends ClanManager::Change(std::string done, std::function<bool(const Clan&)> isMade,
                                      std::function<void(const Clan&)> tell, std::function<void(bool)> onEnd,
                                      std::string failed)
{
    const auto onMade = [=, before = OwnClan()] {
        Log::Info(done);
        tell(before);
        onEnd(true);
    };
    const auto onSuccess = [=, this](const Record& record) {
        if (!IsInSameClan(record))
            return onEnd(false);
        TakeRecord(record);
        onMade();
    };
    const auto onError = [=, this](const WebRequestError& error) {
        Log::Info(failed.empty() ? error.ToString() : failed);
        if (IsGone(error) && IsInClan())
            return RefreshClanData(ClanId(), [onEnd](bool) { onEnd(false); });
        onEnd(false);
    };
    const auto isMadeByNow = [=, this, before = OwnClan()] {
        return m_CurrentClan && m_CurrentClan->Id == before.Id && isMade(before);
    };
    return {onSuccess, UnlessMade(isMadeByNow, onMade, onError)};
}

std::function<bool(const Clan&)> ClanManager::HasNewRole(const std::string& playerId) const
{
    return [=, this](const Clan& before) {
        return m_CurrentClan->GetMemberRole(playerId) != before.GetMemberRole(playerId);
    };
}

ClanManager::Ends ClanManager::Answer(std::string done, const std::string& playerId, bool isAccepted)
{
    const auto tell = [=, this](const Clan& before) {
        const auto* member = (isAccepted ? *m_CurrentClan : before).ClanMembers.Find(playerId);
        if (member && (isAccepted || member->Role == ClanRole::Pending))
            Announce(ClanResponseMessage{OwnId(), playerId, member->PlayerName, isAccepted});
    };
    return Change(done, HasNewRole(playerId), tell, [=, this](bool isDone) {
        (isAccepted ? ClanRequestAcceptedEvent : ClanRequestRejectedEvent)(isDone, playerId);
    });
}

void ClanManager::AcceptClanRequest(const std::string& playerId)
{
    const auto ends = Answer("Successfully accepted clan request.", playerId, true);
    WebClient::AcceptPlayerToClan(OwnId(), playerId, ClanId(), ends.OnSuccess, ends.OnError);
}

void ClanManager::RejectClanRequest(const std::string& playerId)
{
    const auto ends = Answer("Successfully rejected clan request.", playerId, false);
    WebClient::RejectPlayerFromClan(OwnId(), playerId, ClanId(), ends.OnSuccess, ends.OnError);
}

ClanManager::Ends ClanManager::ChangeMember(std::string done, const std::string& playerId, ClanPlayerUpdateType type,
                                            MemberEvent& event)
{
    const auto tell = [=, this](const Clan& before) {
        const auto& listing = type == ClanPlayerUpdateType::Kicked ? before : *m_CurrentClan;
        if (const auto* member = listing.ClanMembers.Find(playerId))
            AnnounceUpdate(*member, type);
    };
    return Change(done, HasNewRole(playerId), tell,
                  [this, &event](bool isDone) { event(isDone, isDone ? CurrentClan() : nullptr); });
}

void ClanManager::AnnounceUpdate(const ClanMember& member, ClanPlayerUpdateType type) const
{
    Announce(ClanPlayerUpdateMessage{OwnId(), GameDataManager::PlayerName(), member.PlayerId, member.PlayerName,
                                     member.Role, type});
}

void ClanManager::PromoteClanMember(const std::string& playerId)
{
    const auto ends = ChangeMember("Successfully promoted clan member.", playerId, ClanPlayerUpdateType::Promoted,
                                   ClanMemberPromotedEvent);
    WebClient::PromoteClanMember(OwnId(), ClanId(), playerId, ends.OnSuccess, ends.OnError);
}

void ClanManager::DemoteClanMember(const std::string& playerId)
{
    const auto ends = ChangeMember("Successfully demoted clan member.", playerId, ClanPlayerUpdateType::Demoted,
                                   ClanMemberDemotedEvent);
    WebClient::DemoteClanMember(OwnId(), ClanId(), playerId, ends.OnSuccess, ends.OnError);
}

void ClanManager::KickClanMember(const std::string& playerId)
{
    const auto ends =
        ChangeMember("Successfully kicked clan member.", playerId, ClanPlayerUpdateType::Kicked, ClanMemberKickedEvent);
    WebClient::KickClanMember(OwnId(), ClanId(), playerId, ends.OnSuccess, ends.OnError);
}

void ClanManager::UpdateClanSettings(const std::string& motto, ClanInviteType inviteType, int32_t medalsRequired)
{
    const auto clanId = ClanId();
    if (m_CurrentClan->HasTerms(motto, inviteType, medalsRequired))
        return Log::Warning("No clan settings have changed. Not updating.");

    const auto changesTo = [=](const Clan& clan) {
        return ClanSettingsUpdatedMessage{OwnId(), GameDataManager::PlayerName(), motto != clan.Motto,
                                          inviteType != clan.InviteType, medalsRequired != clan.MedalsRequired};
    };
    const auto ends = Change(
        "Successfully updated clan settings.",
        [=, this](const Clan&) { return m_CurrentClan->HasTerms(motto, inviteType, medalsRequired); },
        [=, this](const Clan& before) { Announce(changesTo(before)); },
        [this](bool isDone) { ClanSettingsUpdatedEvent(isDone, isDone ? CurrentClan() : nullptr); },
        "Failed to update clan settings.");
    WebClient::ClanUpdate(OwnId(), clanId, motto, medalsRequired, inviteType, ends.OnSuccess, ends.OnError);
}

COMPONENT(ClanManager)
