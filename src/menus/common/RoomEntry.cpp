#include "menus/common/RoomEntry.h"

#include "core/flow/GameManager.h"
#include "core/states/MenuGameState.h"
#include "core/text/LocalisationManager.h"
#include "match/flow/MultiplayerGameState.h"
#include "social/party/PartyManager.h"
#include "ui/modals/PopupModalUIViewController.h"

bool RoomEntry::RefuseInParty(std::string_view key)
{
    if (!PartyManager::HasParty())
        return false;

    PopupModalUIViewController::Instance()->ShowMessage(LocalisationManager::Get(key));
    return true;
}

void RoomEntry::BeginMultiplayerState()
{
    if (!GameManager::IsMultiplayer())
        GameManager::Initialize<MultiplayerGameState>();
}

void RoomEntry::EndMultiplayerState()
{
    if (GameManager::IsMultiplayer())
        GameManager::Initialize<MenuGameState>();
}

void RoomEntry::ShowFailure(const std::string& cause, std::function<void()> onOk)
{
    PopupModalUIViewController::Instance()->ShowMessage(LocalisationManager::Get("matchmaking.entry_failed_x", cause),
                                                        std::move(onOk));
}
