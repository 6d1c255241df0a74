#include "diagnostics/clans/ClanDebugger.h"

#include "diagnostics/clans/ClanForm.h"
#include "engine/base/Utf.h"
#include "engine/gui/Gui.h"
#include "engine/scene/ComponentClass.h"
#include "social/clans/ClanManager.h"
#include "ui/modals/RaycastBlockerUIViewController.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebClient.h"
#include "web/client/WebRequestError.h"

static constexpr float SCREEN_SHARE = 0.75f;
static constexpr GuiOptions LEFT_COLUMN{.Width = 230};
static constexpr GuiOptions BEFORE_BUTTON{.Width = -52};

static ClanManager& Clans()
{
    return *ClanManager::Instance();
}

static ClanRole OwnRole()
{
    return Clans().CurrentClan()->GetMemberRole(GameDataManager::PlayerId);
}

void ClanDebugger::OnEnable()
{
    Component::OnEnable();
    Initialize();
}

void ClanDebugger::Initialize()
{
    if (!ClanManager::IsInitialized() || !GameDataManager::Player)
        return;

    const auto clan = Clans().CurrentClan();
    m_Title = Format("Clan Manager (Clan:{0})", clan ? clan->Name : "N/A");
    m_CreateClanName = GameDataManager::PlayerName() + "'s Clan";
    m_CreateClanMotto = "Eye of the Lager";
    m_ClanChatMessage = m_ClanSearchString = "";
    m_ClanSearchResults.clear();
    m_IsBusy = false; // what it waited for may have ended unheard
    m_IsInitialized = true;
    SetListening(true);
    RaycastBlockerUIViewController::Instance()->Show();
}

void ClanDebugger::OnDisable()
{
    Component::OnDisable();
    if (!std::exchange(m_IsInitialized, false))
        return;
    if (ClanManager::IsInitialized())
        SetListening(false);
    if (const auto blocker = RaycastBlockerUIViewController::Instance())
        blocker->Hide();
}

void ClanDebugger::SetListening(bool isListening)
{
    const auto set = [&]<class... Outcome>(Event<Outcome...>& event) {
        const auto handler = &ClanDebugger::OnEnded<Outcome...>;
        isListening ? event.Add(this, handler) : event.Remove(this, handler);
    };
    auto& clans = Clans();
    set(clans.ClanCreatedEvent);
    for (auto* event : {&clans.ClanJoinedEvent, &clans.ClanLeftEvent, &clans.ClanRequestAcceptedEvent,
                        &clans.ClanRequestRejectedEvent})
        set(*event);
    for (auto* event : {&clans.ClanSettingsUpdatedEvent, &clans.ClanMemberPromotedEvent, &clans.ClanMemberDemotedEvent,
                        &clans.ClanMemberKickedEvent})
        set(*event);
}

void ClanDebugger::OnGUI()
{
    Component::OnGUI();
    const glm::vec2 screen(Gui::Screen().Width, Gui::Screen().Height);
    const auto size = glm::round(screen * SCREEN_SHARE);
    const auto corner = glm::round(screen / 2.0f) - glm::round(size / 2.0f);
    const auto window = Gui::Area({corner.x, corner.y, size.x, size.y}, m_Title);
    if (Gui::Button("Close"))
        return Close();
    if (m_IsInitialized)
        DrawClan();
    else if (Gui::Button("Refresh"))
        Initialize();
}

bool ClanDebugger::Begins(std::string_view text)
{
    const bool isPressed = Gui::Button(text);
    m_IsBusy |= isPressed;
    return isPressed;
}

// With a clan. He who waits can still write, or leave.

void ClanDebugger::DrawClan()
{
    const auto clan = Clans().CurrentClan();
    if (!clan)
        return DrawJoinOrCreateClan();

    DrawHead(*clan);
    if (m_ShowEditClanSettings)
        return DrawEditClan(*clan);
    const auto columns = Gui::Row();
    DrawClanMembers(*clan);
    DrawClanChat();
}

void ClanDebugger::DrawHead(const Clan& clan)
{
    Gui::Label(Format("{0} ({1}) Type:{2}, Medals:{3}", clan.Name, clan.Id, clan.InviteType, clan.Medals));
    Gui::Label(Format("{0}, Medals Req:{1}, Max Members:{2}, CanChat:{3}", clan.Motto, clan.MedalsRequired,
                      clan.MaxMembers, Clans().IsChatEnabled()));
    const auto row = Gui::Row();
    if (const auto enable = Gui::Enable(!m_ShowEditClanSettings); Begins("Leave"))
        Clans().LeaveClan();
    const auto enable = Gui::Enable(!m_IsBusy);
    if (Gui::Button("Edit"))
    {
        m_EditClanMotto = clan.Motto;
        m_EditClanMedalsRequired = clan.MedalsRequired;
        m_EditClanType = clan.InviteType;
        m_ShowEditClanSettings = !m_ShowEditClanSettings;
    }
    if (Begins("Refresh"))
        Refresh();
}

void ClanDebugger::Refresh()
{
    Clans().RefreshClanData(Clans().CurrentClan()->Id, [self = Ref(this)](bool isLoaded) {
        if (!isLoaded)
            Log::Error("The clan couldn't be loaded");
        if (self)
            self->m_IsBusy = false;
    });
}

void ClanDebugger::DrawEditClan(const Clan& clan)
{
    const auto enable = Gui::Enable(!m_IsBusy);
    Gui::Label("Edit your clan:" + clan.Name);
    ClanForm::DrawTerms(m_EditClanMotto, m_EditClanMedalsRequired, m_EditClanType);
    if (!Gui::Button("Save Changes"))
        return;

    m_ShowEditClanSettings = false;
    m_IsBusy = !clan.HasTerms(m_EditClanMotto, m_EditClanType, m_EditClanMedalsRequired); // or no event would end it
    Clans().UpdateClanSettings(m_EditClanMotto, m_EditClanType, m_EditClanMedalsRequired);
}

void ClanDebugger::DrawClanMembers(const Clan& clan)
{
    const auto enable = Gui::Enable(!m_IsBusy);
    const auto list = Gui::ScrollView(LEFT_COLUMN);
    Gui::Label("Your Role:" + EnumName(OwnRole()));
    Gui::Label(Format("Clan Members:{0}", clan.ClanMembers.size()));
    for (const auto& [id, member] : clan.ClanMembers)
    {
        const auto row = Gui::Row();
        DrawMemberControls(member);
        Gui::Label(member.PlayerName + " " + EnumName(member.Role));
    }
}

void ClanDebugger::DrawMemberControls(const ClanMember& member)
{
    if (member.Role != ClanRole::Pending)
        return;
    if (OwnRole() >= ClanRole::Member)
        DrawAnswers(member.PlayerId);
    else if (member.PlayerId == GameDataManager::PlayerId && Begins("Cancel"))
        Clans().CancelClanRequest(member.PlayerId);
}

void ClanDebugger::DrawAnswers(const std::string& playerId)
{
    if (Begins("Accept"))
        Clans().AcceptClanRequest(playerId);
    if (Begins("Reject"))
        Clans().RejectClanRequest(playerId);
}

void ClanDebugger::DrawClanChat()
{
    const auto list = Gui::ScrollView();
    Gui::Label("Clan Chat History");
    const auto enable = Gui::Enable(Clans().IsChatEnabled());
    {
        const auto row = Gui::Row();
        Gui::TextField(m_ClanChatMessage, BEFORE_BUTTON);
        if (Gui::Button("Send"))
            Clans().SendTextMessage(m_ClanChatMessage);
    }
    for (const auto& line : Clans().MessageHistory())
        DrawLine(line);
}

void ClanDebugger::DrawLine(const ClanMessageHistoryItem& line)
{
    const auto row = Gui::Row();
    const bool isRequest = line.MessageType == ClanMessageType::ClanRequest;
    const bool isSigned = isRequest || line.MessageType == ClanMessageType::TextMessage;
    if (isRequest && OwnRole() >= ClanRole::Officer)
        DrawAnswers(line.SenderPlayerId);
    Gui::Label(isSigned ? line.SenderName + ": " + line.Body : line.Body);
}

// Without one.

void ClanDebugger::DrawJoinOrCreateClan()
{
    const auto enable = Gui::Enable(!m_IsBusy);
    Gui::Label("You are not a member of a Clan.");
    const auto columns = Gui::Row();
    DrawSearch();
    DrawCreation();
}

void ClanDebugger::DrawSearch()
{
    const auto list = Gui::ScrollView(LEFT_COLUMN);
    Gui::Label("Join a clan");
    {
        const auto row = Gui::Row();
        Gui::TextField(m_ClanSearchString, BEFORE_BUTTON);
        if (Begins("Search"))
            Search();
    }
    if (m_ClanSearchResults.empty())
        Gui::Label("No clans found.");
    for (const auto& clan : m_ClanSearchResults)
        DrawResult(*clan);
}

void ClanDebugger::Search()
{
    m_ClanSearchResults.clear();
    const auto onFound = [self = Ref(this)](const std::shared_ptr<Models::ClanSearchResult>& result) {
        if (!self)
            return;
        self->m_ClanSearchResults = result->Clans;
        self->m_IsBusy = false;
    };
    WebClient::SearchClanWithName(m_ClanSearchString, onFound, [onFound](const WebRequestError& error) {
        onFound(std::make_shared<Models::ClanSearchResult>());
        Log::Error("Clan search failed. " + error.ToString());
    });
}

void ClanDebugger::DrawResult(const Models::ApiClan& clan)
{
    const auto row = Gui::Row();
    const auto type = clan.InviteType.value_or("");
    if (!type.starts_with('c') && Begins(ToLower(type).starts_with('o') ? "Join Clan" : "Request"))
        Clans().JoinClan(clan.Id.value_or(""));
    Gui::Label(Format("Name:{0} Medals:{1} Type:{2}", clan.Name.value_or(""), clan.Medals, type));
}

void ClanDebugger::DrawCreation()
{
    const auto form = Gui::ScrollView();
    Gui::Label("Create a clan");
    ClanForm::DrawText("Name", m_CreateClanName);
    ClanForm::DrawTerms(m_CreateClanMotto, m_CreateMedalLimit, m_CreateClanType);
    if (Begins("Create"))
        Clans().CreateClan(m_CreateClanName, m_CreateClanMotto, m_CreateMedalLimit, m_CreateClanType);
}

COMPONENT(ClanDebugger)
