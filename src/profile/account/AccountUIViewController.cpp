#include "profile/account/AccountUIViewController.h"

#include "core/flow/GameManager.h"
#include "core/settings/Settings.h"
#include "core/text/GUIUtil.h"
#include "core/text/LocalisationManager.h"
#include "core/util/EnumUtil.h"
#include "economy/common/Notices.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "menus/common/ShowOnly.h"
#include "menus/common/WhileAlive.h"
#include "menus/regions/RegionOverlayUIViewController.h"
#include "profile/account/AccountLinks.h"
#include "profile/account/Renaming.h"
#include "profile/pictures/ProfileIconManager.h"
#include "profile/pictures/ProfileIconUploader.h"
#include "social/party/PartyManager.h"
#include "ui/modals/PopupModalUIViewController.h"
#include "ui/modals/TextInputModalUIViewController.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebClient.h"
#include "web/client/WebRequestError.h"
#include "web/login/AuthenticationManager.h"
#include "web/records/Session.h"

using Self = AccountUIViewController;

static constexpr auto EMAIL_PATTERN =
    R"(^([\w\-\.+_]+)@((\[[0-9]{1,3}\.[0-9]{1,3}\.[0-9]{1,3}\.)|(([\w-]+\.)+))([a-zA-Z]{2,4}|[0-9]{1,3})(\]?)$)";
static constexpr auto MASKED_EMAIL = "***"; ///< stands for the address in the log, which may be uploaded

void AccountUIViewController::OnCreate()
{
    BaseUIViewController::OnCreate();
    m_LoggedInRegionFormat = m_LoggedInRegionText->Text();
    if (const auto game = GameManager::Instance())
        game->OnSessionTimedOut.Add(this, &Self::OnSessionTimedOut);
}

void AccountUIViewController::OnSessionTimedOut(float seconds)
{
    if (IsViewEnabled() && m_CurrentState == AccountState::VerifyEmail) // he has been to his mail
        return;

    Log::Info(Format("[GameManager.SetIsPaused] Application Session timed out after {0}s. Relogging in...", seconds));
    AuthenticationManager::Instance()->Relogin();
}

void AccountUIViewController::OnOpenStart()
{
    BaseUIViewController::OnOpenStart();
    OnCancelButtonPressed();
}

void AccountUIViewController::SetState(AccountState state)
{
    if (state != AccountState::None)
    {
        const auto pages = {m_EnterEmailState,   m_VerifyEmailState,   m_LoggedInState,
                            m_ChangePlayerState, m_CreateAccountState, m_NotInBetaState};
        ShowOnly(std::data(pages)[static_cast<int>(state)], pages);
        m_CurrentState = state;
    }
    FillTexts();
}

void AccountUIViewController::FillTexts()
{
    const auto fill = [this](Label& label, std::string_view key) {
        label.SetText(LocalisationManager::Get(key, m_Email));
    };
    fill(*m_EnterEmailBodyText, "mainmenu.account.enter_email.text");
    fill(*m_VerifyEmailBodyText, "mainmenu.account.verify_email.message");
    fill(*m_LoggedInEmailText, "mainmenu.account.logged_in.status_email");
    fill(*m_ChangePlayerBodyText, "mainmenu.account.switch.status");
    fill(*m_CreateAccountBodyText, "mainmenu.account.create.status");
    fill(*m_NotInBetaBodyText, "mainmenu.account.join_beta1");
    m_EnterEmailBackground->SetActive(Settings::IsEnterpriseBuild());
    if (m_CurrentState != AccountState::LoggedIn)
        return;

    UpdateRegionText();
    m_ChangeNameButton->SetInteractable(GameDataManager::CanChangeName());
    m_LoggedInPlayerNameText->SetText(GameDataManager::PlayerName());
    ProfileIconManager::Instance()->GetProfileIcon(GameDataManager::PlayerId, m_LoggedInProfileIcon);
}

void AccountUIViewController::UpdateRegionText()
{
    m_LoggedInRegionText->SetText(
        Format(m_LoggedInRegionFormat, GUIUtil::FormatRegion(Settings::CustomPhotonRegion())));
}

void AccountUIViewController::OnCancelButtonPressed()
{
    m_Email = GameDataManager::Player->Email.value_or("");
    SetState(m_Email.empty() ? AccountState::EnterEmail : AccountState::LoggedIn);
}

void AccountUIViewController::GiveUp(std::string message)
{
    PopupModalUIViewController::Instance()->ShowMessage(std::move(message),
                                                        WhileAlive(this, &Self::OnCancelButtonPressed));
}

void AccountUIViewController::OnEnterEmailButtonPressed()
{
    if (PartyManager::HasParty())
        PartyManager::Instance()->SendLeaveParty();
    TextInputModalUIViewController::Instance()->ShowModal(LocalisationManager::Get("mainmenu.account.enter_email"), {},
                                                          WhileAlive(this, &Self::OnEmailEntered), {}, EMAIL_PATTERN,
                                                          {}, KeyboardKind::Email);
}

void AccountUIViewController::OnEmailEntered(const std::string& email)
{
    if (email == GameDataManager::Player->Email)
        return GiveUp(LocalisationManager::Get("mainmenu.account.switch.already_logged_in", email));

    m_Email = email;
    Notices::BeginWait("mainmenu.account.verify_email.progress");
    WebClient::CheckPlayerRegistered(GameDataManager::PlayerId, email, WhileAlive(this, &Self::OnAccountChecked),
                                     WhileAlive(this, &Self::OnCheckFailed));
}

void AccountUIViewController::OnAccountChecked(std::shared_ptr<Models::ApiAccountStatus> reply)
{
    Notices::EndWait();
    switch (EnumUtil::ParseEnum<AccountStatusType>(reply->AccountStatus.value_or("")))
    {
    case AccountStatusType::AccountLinked:
        Log::Warning(Format("{0} was linked to PlayerId {1}.", MASKED_EMAIL, GameDataManager::PlayerId));
        return SetState(AccountState::VerifyEmail);
    case AccountStatusType::AccountFound:
        Log::Info(Format("{0} was found as a registered player.", MASKED_EMAIL));
        return SetState(AccountState::VerifyEmail);
    case AccountStatusType::AccountAlreadyLinked:
        Log::Warning(Format("{0} was not found as a registered player, but we are allowing them to create an account.",
                            MASKED_EMAIL));
        return SetState(AccountState::CreateAccount);
    default:
        Log::Warning(Format("{0} was not found as a registered player, and account creation is not allowed. Locking "
                            "client until valid email entered.",
                            MASKED_EMAIL));
        return SetState(AccountState::NotInBeta);
    }
}

void AccountUIViewController::OnCheckFailed(const WebRequestError& error)
{
    Notices::EndWait();
    GiveUp(LocalisationManager::Get("mainmenu.account.create.error1", error.ToString()));
}

void AccountUIViewController::OnVerifyEmailButtonPressed()
{
    Notices::BeginWait("mainmenu.account.verify_email.progress1");
    WebClient::CheckEmailVerified(
        m_Email, [](const auto& session) { AuthenticationManager::Instance()->Relogin(session); },
        [](const WebRequestError&) {
            Notices::EndWait();
            PopupModalUIViewController::Instance()->ShowMessage(
                LocalisationManager::Get("mainmenu.account.verify_email.error"));
        });
}

void AccountUIViewController::OnCreatePlayerButtonPressed()
{
    Notices::BeginWait("mainmenu.account.create.progress");
    WebClient::CreateRegisteredPlayer(m_Email, WhileAlive(this, &Self::OnPlayerCreated),
                                      WhileAlive(this, &Self::OnCreationFailed));
}

void AccountUIViewController::OnPlayerCreated(bool isCreated)
{
    Notices::EndWait();
    if (isCreated)
        return SetState(AccountState::VerifyEmail);

    Log::Warning(Format("Could not create player with email:{0}", MASKED_EMAIL));
    GiveUp(LocalisationManager::Get("mainmenu.account.create.error", m_Email));
}

void AccountUIViewController::OnCreationFailed(const WebRequestError& error)
{
    Notices::EndWait();
    Log::Info(error.ToString());
    GiveUp(LocalisationManager::Get("mainmenu.account.create.error", m_Email));
}

void AccountUIViewController::OnChangeNameButtonPressed()
{
    Renaming::Ask(WhileAlive(this, &Self::FillTexts));
}

void AccountUIViewController::OnChangeProfileIconButtonPressed()
{
    ProfileIconUploader::ChooseProfileIcon();
}

void AccountUIViewController::OnManageRegionPressed()
{
    RegionOverlayUIViewController::Instance()->Open();
}

void AccountUIViewController::OnForumButtonPressed()
{
    AccountLinks::OpenForum();
}

void AccountUIViewController::OnDiscordButtonPressed()
{
    AccountLinks::OpenCommunityChat();
}

void AccountUIViewController::OnRegisterButtonPressed()
{
    AccountLinks::OpenRegistration();
}

void AccountUIViewController::OnBugSubmitButtonPressed()
{
    AccountLinks::ReportBug();
}

COMPONENT(AccountUIViewController)
