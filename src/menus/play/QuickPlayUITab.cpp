/*
 * Starts a search for a match from a mode's card and counts the rooms of each mode. MatchMake
 * refuses a player in a party, then passes through the check of the crate slots, and last closes
 * the play page with the search as its callback. The counts are made anew from the whole room list
 * on each ShowRooms.
 */
#include "menus/play/QuickPlayUITab.h"

#include "core/settings/PlayerPrefsUtil.h"
#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "menus/common/MenuLobby.h"
#include "menus/common/RoomEntry.h"
#include "menus/matchmaking/MatchmakingUIViewController.h"
#include "menus/play/PlayPageUIViewController.h"
#include "net/client/GameClient.h"
#include "net/protocol/CustomProperties.h"
#include "ui/modals/PopupModalUIViewController.h"
#include "web/cache/GameDataManager.h"
#include "web/records/SharedRules.h"

static constexpr auto SLOTS_FULL_KEY = "CRATE_SLOTS_FULL";

void QuickPlayUITab::MatchMake(GameMode mode)
{
    if (RoomEntry::RefuseInParty("mainmenu.play.cant_public_games_while_in_party"))
        return;

    // Takes the mode by value, since the search may run after MatchMake has returned, once the
    // player has closed the message.
    const auto search = [mode] {
        const auto matchmaking = MatchmakingUIViewController::Instance();
        matchmaking->PublicRoom = true;
        matchmaking->SearchGameMode = mode;
        matchmaking->Open();
    };
    SupplyCrateCheck([search] { PlayPageUIViewController::Instance()->Close(search, true); });
}

void QuickPlayUITab::SupplyCrateCheck(const std::function<void()>& start)
{
    // The daily crate's slot, and any below it, don't count towards the limit.
    const auto isInSlot = [](const auto& crate) { return crate.first > GameDataManager::DAILY_CRATE_SLOT; };
    const bool isFull = std::ranges::count_if(GameDataManager::InventoryCrates, isInSlot) == SharedRules::CRATE_SLOTS;
    // A value other than 0 means that the player was warned before, so full slots no longer hold
    // up the search.
    if (!isFull || PlayerPrefsUtil::GetInt(SLOTS_FULL_KEY) != 0)
        return start();

    PlayerPrefsUtil::SetInt(SLOTS_FULL_KEY, 1);
    PopupModalUIViewController::Instance()->ShowMessage(LocalisationManager::Get("mainmenu.play.slots_full_warning"),
                                                        start, {}, PopupStyle::Ok,
                                                        LocalisationManager::Get("global.continue"));
}

void QuickPlayUITab::ShowRooms()
{
    std::map<GameMode, int> games;
    std::set<GameMode> available;
    const auto client = MenuLobby::Client();
    for (const auto& room : client ? std::span(client->RoomList()) : std::span<const Realtime::RoomInfo>())
    {
        const auto mode = room.CustomProperties.Get<GameMode>(CustomRoomProperties::GameMode);
        // Counts closed rooms too, as their games are being played; two closed and one open give
        // 3, and the mode is available.
        ++games[mode];
        if (room.IsOpen)
            available.insert(mode);
    }

    for (const auto& [mode, count] : m_Counts)
    {
        // A mode without rooms isn't in the map yet; the lookup adds it with 0, which is then
        // shown.
        const auto number = client ? std::to_string(games[mode]) : MenuLobby::NOT_CONNECTED_VALUE;
        count.GamesText->SetText(LocalisationManager::Get("mainmenu.play.live_games_x", number));
        if (client)
            count.GamesAvailable->SetActive(available.contains(mode));
    }
}

COMPONENT(QuickPlayUITab)
