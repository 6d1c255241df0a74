/*
 * Passes messages, waits and balance updates to whichever view is present. Each function fetches
 * its view anew when called and does nothing if there is none, so callers needn't check.
 */
#include "economy/common/Notices.h"

#include "core/text/LocalisationManager.h"
#include "menus/dock/DockNavUIViewController.h"
#include "ui/modals/PopupModalUIViewController.h"
#include "ui/modals/ProgressModalUIViewController.h"
#include "ui/modals/ToasterNotificationUIController.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebRequestError.h"

void Notices::Toast(std::string title, std::string message, float seconds)
{
    if (const auto toaster = ToasterNotificationUIController::Instance())
        toaster->ShowNotification({std::move(title), std::move(message), {}, {}, {}, seconds});
}

void Notices::ToastError(std::string message)
{
    Toast(LocalisationManager::Get("toast.error"), std::move(message), FAILURE_TIME);
}

void Notices::Popup(std::string message)
{
    if (const auto popup = PopupModalUIViewController::Instance())
        popup->ShowMessage(std::move(message));
}

void Notices::OfferCredits(int32_t price)
{
    // Looks up the dock when it runs, not when the popup opens, since the dock may have come or
    // gone by then.
    const auto goHome = [] {
        if (const auto dock = DockNavUIViewController::Instance())
            dock->GoToHome();
    };
    // A price of 500 with a balance of 320 leaves 180, the number put into the message.
    const int32_t missing = price - GameDataManager::Profile()->CreditBalance;
    if (const auto popup = PopupModalUIViewController::Instance())
        popup->ShowMessage(LocalisationManager::Get("iap.error.missing_credits", missing), goHome, {},
                           PopupStyle::OkCancel, LocalisationManager::Get("mainmenu.crates.daily"));
}

void Notices::BeginWait(std::string_view key, float cancelTime)
{
    if (const auto progress = ProgressModalUIViewController::Instance())
        progress->Open(LocalisationManager::Get(key), cancelTime);
}

bool Notices::IsWaiting()
{
    // Without the view the answer is no, so EndWait may rely on the instance once this says yes.
    const auto progress = ProgressModalUIViewController::Instance();
    return progress && progress->IsViewEnabled();
}

// Does nothing when no wait is open, so an extra call does no harm.
void Notices::EndWait()
{
    if (IsWaiting())
        ProgressModalUIViewController::Instance()->Close();
}

void Notices::EndWaitInError(const WebRequestError& error)
{
    // The cover goes first, so that it isn't open along with the popup.
    EndWait();
    Popup(error.Explain());
}

void Notices::ShowBalances()
{
    if (const auto dock = DockNavUIViewController::Instance())
        dock->UpdateTop();
}
