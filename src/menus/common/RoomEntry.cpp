#include "menus/common/RoomEntry.h"

#include "core/flow/GameManager.h"
#include "core/states/MenuGameState.h"
#include "core/text/LocalisationManager.h"
#include "match/flow/MultiplayerGameState.h"
#include "net/client/GameServerManager.h"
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

static std::string DescribeFailure(const std::string& cause)
{
    return LocalisationManager::Get("matchmaking.entry_failed_x", cause);
}

static std::string DescribeFailure(RoomEnterFailureCause cause)
{
    const auto code = GameServerManager::FindClient()->ReturnCode();
    if (code == Realtime::ReturnCode::RoomClosed || code == Realtime::ReturnCode::UnknownRoom)
        return LocalisationManager::Get("mainmenu.play.error_match_over");
    if (code == Realtime::ReturnCode::RoomFull)
        return LocalisationManager::Get("mainmenu.play.error_match_full");
    return DescribeFailure(EnumName(cause));
}

void RoomEntry::ShowFailure(RoomEnterFailureCause cause, std::function<void()> onOk)
{
    PopupModalUIViewController::Instance()->ShowMessage(DescribeFailure(cause), std::move(onOk));
}

void RoomEntry::ShowFailure(Realtime::DisconnectCause cause, std::function<void()> onOk)
{
    const auto text = cause == Realtime::DisconnectCause::LoggedInElsewhere
                          ? LocalisationManager::Get("mainmenu.play.error_other_device")
                          : DescribeFailure(EnumName(cause));
    PopupModalUIViewController::Instance()->ShowMessage(text, std::move(onOk));
}
