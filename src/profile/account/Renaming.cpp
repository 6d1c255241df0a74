#include "profile/account/Renaming.h"

#include "core/settings/Settings.h"
#include "core/text/LocalisationManager.h"
#include "engine/base/Utf.h"
#include "menus/dock/DockNavUIViewController.h"
#include "profile/career/CareerUIViewController.h"
#include "social/chat/ChatManager.h"
#include "ui/modals/PopupModalUIViewController.h"
#include "ui/modals/ProgressModalUIViewController.h"
#include "ui/modals/TextInputModalUIViewController.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebClient.h"
#include "web/client/WebRequestError.h"

static void ShowName()
{
    if (const auto dock = DockNavUIViewController::Instance())
        dock->UpdatePlayerName();
    if (const auto career = CareerUIViewController::Instance(); career && career->IsViewEnabled())
        career->Refresh(); // also below the account screen
    if (const auto chat = ChatManager::Instance(); chat && chat->IsConnected())
        chat->SendSetPlayerName(GameDataManager::PlayerName());
}

void Renaming::Send(const std::string& name, std::function<void()> onRenamed, OnWebError onError)
{
    const auto progress = ProgressModalUIViewController::Instance();
    const auto onDone = [=] {
        progress->Close();
        ShowName();
        onRenamed();
    };
    const auto onReply = [onDone](const std::shared_ptr<Models::Profile>& renamed) {
        GameDataManager::UseChangeName();
        GameDataManager::Profile()->Name = renamed->Name; // only that: gains may still wait to be counted into the rest
        onDone();
    };
    const auto onRefused = [=](const WebRequestError& error) {
        Log::Info(error.ToString());
        progress->Close();
        onError(error);
    };
    const auto isRenamed = [name] { return GameDataManager::PlayerName() == name; };
    progress->Open({});
    WebClient::ChangeName(GameDataManager::PlayerId, name, onReply, UnlessMade(isRenamed, onDone, onRefused));
}

void Renaming::Ask(std::function<void()> onRenamed)
{
    const auto onTyped = [onRenamed](const std::string& name) {
        if (!Trim(name).empty())
            Send(name, onRenamed,
                 [](const auto& error) { PopupModalUIViewController::Instance()->ShowMessage(error.Explain()); });
    };
    TextInputModalUIViewController::Instance()->ShowModal(
        LocalisationManager::Get("window.career.change_name.label"), {}, onTyped, {}, Settings::Global()->NameRegex,
        LocalisationManager::Get("window.career.change_name.error_validation"));
}
