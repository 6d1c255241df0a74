#pragma once

#include "ui/views/BaseUIViewController.h"
#include "web/client/WebCallbacks.h"

class Button;
class Image;
class Label;

namespace Velunor::Api::Models
{
struct ApiAccountStatus;
}

/// The pages of the account screen.
enum class AccountState
{
    None = -1,
    EnterEmail,
    VerifyEmail,
    LoggedIn,
    ChangePlayer,
    CreateAccount,
    NotInBeta
};

/// Links the player to an e-mail address, or leads him to the account that has it, and shows the linked account.
class AccountUIViewController : public BaseUIViewController<AccountUIViewController>
{
public:
    AccountState CurrentState() const { return m_CurrentState; }

    /// Shows a page with its texts as they are now; None stands for the page that is shown.
    void SetState(AccountState state);

    /// Shows the region that the player has chosen.
    void UpdateRegionText();

    DESCRIBE_AFTER(BaseUIViewController, AccountUIViewController, m_EnterEmailState, m_VerifyEmailState,
                   m_LoggedInState, m_ChangePlayerState, m_CreateAccountState, m_NotInBetaState, m_EnterEmailBodyText,
                   m_EnterEmailBackground, m_VerifyEmailBodyText, m_LoggedInPlayerNameText, m_LoggedInRegionText,
                   m_LoggedInEmailText, m_LoggedInProfileIcon, m_ChangeNameButton, m_ChangePlayerBodyText,
                   m_CreateAccountBodyText, m_NotInBetaBodyText, OnEnterEmailButtonPressed, OnVerifyEmailButtonPressed,
                   OnCreatePlayerButtonPressed, OnCancelButtonPressed, OnChangePlayerButtonPressed,
                   OnChangeNameButtonPressed, OnChangeProfileIconButtonPressed, OnManageRegionPressed,
                   OnForumButtonPressed, OnDiscordButtonPressed, OnRegisterButtonPressed, OnBugSubmitButtonPressed,
                   OnClosePressed)

private:
    void OnCreate() override;
    void OnOpenStart() override;

    void FillTexts();

    /// Logs in anew, unless the player has been away to confirm his address.
    void OnSessionTimedOut(float seconds);

    /// Tells the player something, and then goes back to the page that fits him.
    void GiveUp(std::string message);

    void OnEmailEntered(const std::string& email);
    void OnAccountChecked(std::shared_ptr<Models::ApiAccountStatus> reply);
    void OnCheckFailed(const WebRequestError& error);
    void OnPlayerCreated(bool isCreated);
    void OnCreationFailed(const WebRequestError& error);

    void OnEnterEmailButtonPressed();
    void OnVerifyEmailButtonPressed();
    void OnCreatePlayerButtonPressed();
    void OnCancelButtonPressed();
    void OnChangePlayerButtonPressed() { SetState(AccountState::ChangePlayer); }
    void OnChangeNameButtonPressed();
    void OnChangeProfileIconButtonPressed();
    void OnManageRegionPressed();
    void OnForumButtonPressed();
    void OnDiscordButtonPressed();
    void OnRegisterButtonPressed();
    void OnBugSubmitButtonPressed();
    void OnClosePressed() { Close(); }

    Ref<SceneObject> m_EnterEmailState;
    Ref<SceneObject> m_VerifyEmailState;
    Ref<SceneObject> m_LoggedInState;
    Ref<SceneObject> m_ChangePlayerState;
    Ref<SceneObject> m_CreateAccountState;
    Ref<SceneObject> m_NotInBetaState;
    Ref<Label> m_EnterEmailBodyText;
    Ref<SceneObject> m_EnterEmailBackground; ///< seen only in the build for employees
    Ref<Label> m_VerifyEmailBodyText;
    Ref<Label> m_LoggedInPlayerNameText;
    Ref<Label> m_LoggedInRegionText; ///< its text has a place for the region
    Ref<Label> m_LoggedInEmailText;
    Ref<Image> m_LoggedInProfileIcon;
    Ref<Button> m_ChangeNameButton;
    Ref<Label> m_ChangePlayerBodyText;
    Ref<Label> m_CreateAccountBodyText;
    Ref<Label> m_NotInBetaBodyText;

    AccountState m_CurrentState = AccountState::None;
    std::string m_Email; ///< the player's, or the one that he has entered; never to be logged
    std::string m_LoggedInRegionFormat;
};
