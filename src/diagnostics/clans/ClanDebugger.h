#pragma once

#include "engine/scene/Component.h"
#include "web/records/Clans.h"
#include "web/records/RecordEnumerations.h"

struct Clan;
struct ClanMember;
struct ClanMessageHistoryItem;

/// A window that works the clan manager without the screens of the game, which take no touches meanwhile.
class ClanDebugger : public Component
{
public:
    /// Takes it off its object.
    void Close() { Destroy(); }

    DESCRIBE_AFTER(Component, ClanDebugger, m_CreateMedalLimit, m_CreateClanType)

private:
    void OnEnable() override;
    void OnDisable() override;
    void OnGUI() override;

    /// Fills the window, if the player has logged in.
    void Initialize();

    /// Begins or ends to listen for the ends of what the manager does.
    void SetListening(bool isListening);
    template <class... Outcome> void OnEnded(Outcome...) { m_IsBusy = false; }

    /// Shows a button for something that takes its time; a press makes the window busy.
    bool Begins(std::string_view text);

    // With a clan.
    void DrawClan();
    void DrawHead(const Clan& clan);
    void DrawEditClan(const Clan& clan);
    void DrawClanMembers(const Clan& clan);
    void DrawMemberControls(const ClanMember& member);
    void DrawClanChat();
    void DrawLine(const ClanMessageHistoryItem& line);
    void DrawAnswers(const std::string& playerId);
    void Refresh();

    // Without one.
    void DrawJoinOrCreateClan();
    void DrawSearch();
    void DrawResult(const Models::ApiClan& clan);
    void DrawCreation();
    void Search();

    std::string m_Title = "Clan Manager";
    bool m_IsInitialized = false;
    bool m_IsBusy = false;

    std::string m_CreateClanName;
    std::string m_CreateClanMotto;
    int32_t m_CreateMedalLimit = 0;
    ClanInviteType m_CreateClanType = ClanInviteType::Open;

    std::string m_ClanChatMessage;
    std::string m_ClanSearchString;
    Models::ListOf<Models::ApiClan> m_ClanSearchResults;

    bool m_ShowEditClanSettings = false; ///< in place of members and chat
    std::string m_EditClanMotto;
    ClanInviteType m_EditClanType = ClanInviteType::Open;
    int32_t m_EditClanMedalsRequired = 0;
};
