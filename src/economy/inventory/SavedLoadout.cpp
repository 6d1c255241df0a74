#include "economy/inventory/SavedLoadout.h"

#include "core/flow/GameManager.h"
#include "core/text/LocalisationManager.h"
#include "economy/common/Notices.h"
#include "economy/inventory/InventoryUIViewController.h"
#include "menus/preview/PlayerAvatarViewController.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebClient.h"
#include "web/client/WebRequestError.h"

static constexpr auto TITLE = "mainmenu.inventory.notif.title";

static Models::Loadout CopyOf(const Models::Loadout& loadout)
{
    const auto copy = []<class T>(const std::shared_ptr<T>& entry) {
        return entry ? std::make_shared<T>(*entry) : nullptr;
    };
    return {copy(loadout.Character), copy(loadout.MeleeWeapon), copy(loadout.PrimaryWeapon),
            copy(loadout.SecondaryWeapon), copy(loadout.Kit)};
}

SavedLoadout::SavedLoadout() : m_Snapshot(CopyOf(*GameDataManager::Loadout())) {}

void SavedLoadout::Save()
{
    const auto sent = CopyOf(*GameDataManager::Loadout());
    const auto tell = [] {
        Notices::Toast(LocalisationManager::Get(TITLE),
                       LocalisationManager::Get("mainmenu.inventory.notif.loadout_updated"));
    };
    const auto onSaved = [=, self = shared_from_this(), number = ++m_SaveCount](std::string) {
        tell();
        GameDataManager::RefreshLoadout();
        if (number > self->m_SnapshotNumber)
        {
            self->m_Snapshot = sent;
            self->m_SnapshotNumber = number;
        }
        self->OnAnswer(false);
    };
    const auto onRefused = [self = shared_from_this()](const WebRequestError& error) {
        Log::Info(error.ToString());
        Notices::Toast(LocalisationManager::Get(TITLE), error.Explain(), Notices::FAILURE_TIME);
        if (!error.IsInDoubt) // else the game has asked for the loadout by now
            self->OnAnswer(true);
    };
    const auto isSaved = [sent] { return GameDataManager::Loadout()->HasSameItems(sent); };
    WebClient::SetPlayerLoadout(GameDataManager::PlayerId, sent, onSaved, UnlessMade(isSaved, tell, onRefused));
    ++m_Unanswered;
}

void SavedLoadout::OnAnswer(bool isRefused)
{
    --m_Unanswered;
    if (isRefused || m_WasUndone)
        Restore();
}

void SavedLoadout::Restore()
{
    // This also undoes the changes that are still on their way, so those that arrive have to be made again.
    m_WasUndone = m_Unanswered > 0;
    *GameDataManager::Loadout() = CopyOf(m_Snapshot);
    GameDataManager::RefreshLoadout();
    if (!GameManager::IsMenu())
        return;

    if (const auto inventory = InventoryUIViewController::Instance())
        inventory->UpdateInventory();
    if (const auto avatar = PlayerAvatarViewController::Instance())
        avatar->UpdatePlayerAvatar();
}
