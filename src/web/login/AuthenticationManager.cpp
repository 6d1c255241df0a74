#include "web/login/AuthenticationManager.h"

#include "core/flow/GameManager.h"
#include "core/reports/CrashReportingManager.h"
#include "core/reports/StatsManager.h"
#include "core/settings/PlayerPrefsUtil.h"
#include "core/settings/Settings.h"
#include "core/start/BootMenu.h"
#include "core/text/LocalisationManager.h"
#include "engine/device/Device.h"
#include "engine/scene/ComponentClass.h"
#include "menus/dock/DockNavUIViewController.h"
#include "net/client/GameServerManager.h"
#include "ui/modals/PopupModalUIViewController.h"
#include "ui/modals/ProgressModalUIViewController.h"
#include "ui/views/UIViewManager.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebApi.h"
#include "web/client/WebClient.h"
#include "web/client/WebRequestError.h"
#include "web/login/StoredIdentity.h"
#include "web/records/Session.h"

using Self = AuthenticationManager;

static constexpr float RETRY_SECONDS = 1;

static PopupModalUIViewController& Popup()
{
    return *PopupModalUIViewController::Instance();
}

template <class... Args> std::function<void(Args...)> AuthenticationManager::Then(void (Self::*step)(Args...))
{
    return [this, step, logouts = m_Logouts](Args... args) {
        if (logouts == m_Logouts)
            (this->*step)(args...);
    };
}

std::function<void()> AuthenticationManager::Later(Retry step)
{
    return [next = Then(step)] { GameManager::Instance()->InvokeInSeconds(next, RETRY_SECONDS); };
}

void AuthenticationManager::OnCreate()
{
    MonoSingleton::OnCreate();
    WebApi::OnSessionEnded.Add(this, [this] {
        if (m_Step == LoginStep::Menu && GameManager::IsMenu()) // after a match the menus ask again
            Popup().ShowMessage(LocalisationManager::Get("auth.session_ended"), [this] { Relogin(); });
    });
}

void AuthenticationManager::Initialize(const std::shared_ptr<Models::AppConfig>& appConfig)
{
    m_FatalError.Hide();
    Log::OnMessage.Remove(this, &Self::LogMessageReceived); // the boot menu calls for the second time
    Log::OnMessage.Add(this, &Self::LogMessageReceived);
    appConfig ? OnGetAppConfigSuccess(appConfig) : GetAppConfig();
}

void AuthenticationManager::LogMessageReceived(const LogMessage& message)
{
    if (message.Type == LogType::Exception)
        m_FatalError.Show(message.Text, message.Trace.ToText());
}

void AuthenticationManager::OnGUI()
{
    MonoSingleton::OnGUI();
    m_FatalError.Draw();
}

// Whether the game may be played, and where.

void AuthenticationManager::GetAppConfig()
{
    m_Step = LoginStep::Configuration;
    const auto& settings = *Settings::Deployment();
    const auto& usual = settings.DefaultAppConfigContainer;
    if (settings.StartupMode == StartupModeType::UseDefaultAppConfig && !usual.AppConfigJson.empty())
        OnGetAppConfigSuccess(usual.GetAsAppConfig());
    else if (settings.StartupMode != StartupModeType::UseStatusUrl && !settings.CustomAppConfigContainers.empty())
        Object().Add<BootMenu>();
    else
        WebClient::GetAppConfig(Settings::Global()->Version, GameDataManager::GetPlatformString(),
                                Then(&Self::OnGetAppConfigSuccess), Then(&Self::OnGetAppConfigError));
}

/// Opens the page that says more of why the game can't be played, if there is one.
static void Redirect(const Models::AppConfig& appConfig)
{
    if (!Models::IsEmpty(appConfig.StatusRedirectUrl))
        Device::Current().OpenAddress(*appConfig.StatusRedirectUrl);
}

static std::string MaintenanceMessage(const Models::AppConfig& appConfig)
{
    const auto& message = appConfig.StatusMessage;
    return Models::IsEmpty(message) ? LocalisationManager::Get("auth.error_maintenance") : *message;
}

void AuthenticationManager::OnGetAppConfigSuccess(const std::shared_ptr<Models::AppConfig>& appConfig)
{
    if (const auto problem = appConfig ? appConfig->Validate() : "was null."; !problem.empty())
        return OnInvalidAppConfigError(problem);

    switch (const auto status = appConfig->GetStatus())
    {
    case ApiStatusType::Ok:
        Settings::SetAppConfig(appConfig);
        WebClient::SetBaseUrl(*appConfig->ApiUrl);
        return Login();
    case ApiStatusType::Maintenance:
        return Popup().ShowMessage(MaintenanceMessage(*appConfig), [appConfig, retry = Later(&Self::GetAppConfig)] {
            Redirect(*appConfig);
            retry();
        });
    case ApiStatusType::Deprecated:
        m_Step = LoginStep::Update;
        return Popup().ShowMessage(LocalisationManager::Get("auth.error_out_of_date"), [=] { Redirect(*appConfig); });
    case ApiStatusType::InvalidData:
        return OnInvalidAppConfigError(Format("Status Type was invalid. ({0})", status));
    }
}

void AuthenticationManager::OnInvalidAppConfigError(const std::string& problem)
{
    Popup().ShowMessage(LocalisationManager::Get("auth.error_config_x", problem), Later(&Self::GetAppConfig));
}

void AuthenticationManager::OnGetAppConfigError(const WebRequestError& error)
{
    Log::Info(Format("The API seems to be unhealthy, and reported the error ({0}).", error.ToStringDetailed()));
    Popup().ShowMessage(error.ToString(), Later(&Self::GetAppConfig));
}

// Who plays.

void AuthenticationManager::Login()
{
    m_Step = LoginStep::Session;
    Log::Info("[AuthenticationManager] Connecting to API:" + WebClient::BaseUrl());
    const auto authToken = StoredIdentity::TryGetAuthToken();
    if (authToken.empty())
        Log::Info("[AuthenticationManager] Authenticating with no AuthToken.");
    WebClient::GetPlayerSession(authToken.empty() ? "" : StoredIdentity::PlayerId(), authToken,
                                Then(&Self::OnGetPlayerSessionSuccess), Then(&Self::OnGetPlayerSessionError));
}

void AuthenticationManager::OnGetPlayerSessionSuccess(const std::shared_ptr<Models::PlayerSession>& session)
{
    if (const auto problem = session ? session->Validate() : "PlayerSession was null."; !problem.empty())
        return Popup().ShowMessage(LocalisationManager::Get("auth.error_logging_in_x", problem), Later(&Self::Login));
    if (session->GetBanStatus() == BanStatusType::Banned)
        return OnPlayerBannedError();

    GameDataManager::PlayerId = *session->PlayerId;
    GameDataManager::SessionToken = *session->SessionToken;
    StoredIdentity::Store(*session->PlayerId, *session->PassKey);
    GetPlayerConfig();
}

void AuthenticationManager::OnPlayerBannedError()
{
    Popup().ShowMessage(LocalisationManager::Get("auth.error_banned"), Later(&Self::OnPlayerBannedError));
}

void AuthenticationManager::OnGetPlayerSessionError(const WebRequestError& error)
{
    const auto warn = [reset = Then(&Self::LoginAsNewGuest), back = Then(&Self::OnGetPlayerSessionError), error] {
        Popup().ShowMessage(LocalisationManager::Get("auth.reset_message"), reset, std::bind_front(back, error),
                            PopupStyle::OkCancel);
    };
    Log::Error("[AuthenticationManager] Error getting player session: " + error.ToString());
    Popup().ShowMessage(error.ToString(), Later(&Self::Login), warn, PopupStyle::OkCancel,
                        LocalisationManager::Get("auth.retry"), LocalisationManager::Get("auth.reset"));
}

static void ForgetAccountScreen()
{
    PlayerPrefsUtil::DeleteKey(Self::LOGIN_VIEW_STATE_KEY);
    PlayerPrefsUtil::DeleteKey(Self::REGISTER_VIEW_STATE_KEY);
}

void AuthenticationManager::LoginAsNewGuest()
{
    ForgetAccountScreen();
    StoredIdentity::Delete();
    Login();
}

// What he has, and what the game is made of.

void AuthenticationManager::GetPlayerConfig()
{
    m_Step = LoginStep::Player;
    WebClient::GetPlayer(GameDataManager::PlayerId, true, Then(&Self::OnGetPlayerConfigSuccess),
                         Then(&Self::OnGetPlayerConfigError));
}

void AuthenticationManager::OnGetPlayerConfigSuccess(const std::shared_ptr<Models::PlayerWithConfig>& player)
{
    if (!player)
        return Popup().ShowMessage(LocalisationManager::Get("auth.error_logging_in_x", "Player Config was null."),
                                   Later(&Self::Login));
    try
    {
        GameDataManager::SetPlayerWithConfig(player);
    }
    catch (const std::exception& error)
    {
        return OnInvalidPlayerConfigError(error.what(), StackTrace::OfThrow(error).ToText());
    }
    Log::Info(Format("PlayerStats: IsRegistered:{0}, SessionCount:{1}, NameChangeCount:{2}, SpGamesCount:{3}, "
                     "MpGamesCount:{4}",
                     player->IsRegistered, player->SessionCount, player->NameChangeCount,
                     player->Profile->SingleplayerGamesCount, player->Profile->MultiplayerGamesCount));
    StartServices();
    Log::OnMessage.Remove(this, &Self::LogMessageReceived);
    m_FatalError.Hide();
}

void AuthenticationManager::OnInvalidPlayerConfigError(const std::string& message, const std::string& stackTrace)
{
    Log::Error(message + "\n" + stackTrace);
    if (!std::exchange(m_HasSentCrashReport, true))
        CrashReportingManager::Instance()->ReportCrashToSlack(message, stackTrace);
    Popup().ShowMessage(LocalisationManager::Get("auth.error_data"), Later(&Self::Login));
}

void AuthenticationManager::OnGetPlayerConfigError(const WebRequestError& error)
{
    Log::Error("[AuthenticationManager] OnGetPlayerError: " + error.ToString());
    Popup().ShowMessage(error.ToString(), Later(&Self::GetPlayerConfig));
}

// What begins and ends with him.

static void ReportActivation()
{
    auto& social = Device::Current().Social;
    const auto report = [&social] {
        if (social.IsInitialised)
            social.ReportActivation();
    };
    social.IsInitialised ? report() : social.Initialise(report);
}

void AuthenticationManager::StartServices()
{
    m_Step = LoginStep::Regions;
    if (const auto dock = DockNavUIViewController::Instance())
        dock->UpdatePlayerName();
    OnLoggedIn();
    StatsManager::Instance.Design.Acquistion.StartTracking();

    const auto goOn = Then(&Self::LoadMainMenu); // also without regions: the menus can ask again
    GameServerManager::Instance()->UpdateRegions({goOn, goOn, [goOn](Realtime::DisconnectCause) { goOn(); }});

    if (Device::Current().IsPhone())
        ReportActivation();
}

void AuthenticationManager::LoadMainMenu()
{
    m_Step = LoginStep::Menu;
    GameManager::Instance()->LoadMainMenu();
}

void AuthenticationManager::Logout()
{
    ++m_Logouts;
    ForgetAccountScreen();
    GameServerManager::Instance()->Disconnect();
    OnLoggedOut();
}

void AuthenticationManager::Relogin(const std::shared_ptr<Models::PlayerSession>& playerSession)
{
    UIViewManager::CloseAll();
    Popup().Close(); // what it asks belongs to the login that ends
    Logout();
    ProgressModalUIViewController::Instance()->Open(LocalisationManager::Get("auth.logging_in"));
    playerSession ? OnGetPlayerSessionSuccess(playerSession) : Login();
}

COMPONENT(AuthenticationManager)
