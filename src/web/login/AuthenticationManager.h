#pragma once

#include "core/text/FatalErrorText.h"
#include "core/util/MonoSingleton.h"
#include "web/client/PlayerRequests.h"

/// What the login waits for.
enum class LoginStep
{
    Configuration,
    Session,
    Player,
    Regions,
    Menu,
    Update ///< this version of the game gets no further
};

/// Leads from start-up to the main menu: asks for the application's configuration, for a session and for the player,
/// then starts the services. Each failure is told in a popup, whose button repeats the step.
class AuthenticationManager : public MonoSingleton<AuthenticationManager>
{
public:
    /// Where the account screen remembers its pages; they hold for one player only.
    static constexpr auto LOGIN_VIEW_STATE_KEY = "LastLoginViewState";
    static constexpr auto REGISTER_VIEW_STATE_KEY = "LastRegisterViewState";

    /// Begins the first login, with a configuration or with the one that the settings lead to. Until it is done, an
    /// error that nobody handles covers the screen.
    void Initialize(const std::shared_ptr<Models::AppConfig>& appConfig = {});

    /// Logs out and in again, as the player of a session or as the one of this device.
    void Relogin(const std::shared_ptr<Models::PlayerSession>& playerSession = {});

    /// How far the login has come.
    LoginStep Step() const { return m_Step; }

    /// Raised when the player is known, for all that begins with him, and when he is logged out.
    static inline Event<> OnLoggedIn;
    static inline Event<> OnLoggedOut;

    DESCRIBE_AFTER(MonoSingleton, AuthenticationManager)

private:
    using Retry = void (AuthenticationManager::*)();

    void OnCreate() override;
    void OnGUI() override;
    void LogMessageReceived(const LogMessage& message);

    void GetAppConfig();
    void OnGetAppConfigSuccess(const std::shared_ptr<Models::AppConfig>& appConfig);
    void OnGetAppConfigError(const WebRequestError& error);
    void OnInvalidAppConfigError(const std::string& problem);

    void Login();
    void OnGetPlayerSessionSuccess(const std::shared_ptr<Models::PlayerSession>& session);
    void OnGetPlayerSessionError(const WebRequestError& error);
    void OnPlayerBannedError();
    void LoginAsNewGuest();

    void GetPlayerConfig();
    void OnGetPlayerConfigSuccess(const std::shared_ptr<Models::PlayerWithConfig>& player);
    void OnGetPlayerConfigError(const WebRequestError& error);
    void OnInvalidPlayerConfigError(const std::string& message, const std::string& stackTrace);

    void StartServices();
    void LoadMainMenu();
    void Logout();

    /// A step as a callback, which does nothing once a logout has ended the login that it belongs to.
    template <class... Args> std::function<void(Args...)> Then(void (AuthenticationManager::*step)(Args...));

    /// A callback that takes a step a moment later, so that the player sees that something happens.
    std::function<void()> Later(Retry step);

    LoginStep m_Step{};
    uint32_t m_Logouts = 0;
    bool m_HasSentCrashReport = false;
    FatalErrorText m_FatalError;
};
