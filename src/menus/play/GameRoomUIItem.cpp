/*
 * Turns a room's properties into a row of the list: title, map, number of players, status and a
 * button. Each text has a fallback for a property that is absent or unknown. Pressing the button
 * hands the room's name to the matchmaking page, which takes over from there.
 */
#include "menus/play/GameRoomUIItem.h"

#include "core/text/GUIUtil.h"
#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "menus/common/MapDisplay.h"
#include "menus/common/RoomEntry.h"
#include "menus/common/ShowOnly.h"
#include "menus/matchmaking/MatchmakingUIViewController.h"
#include "net/protocol/CustomProperties.h"
#include "web/cache/GameDataManager.h"

bool GameRoomUIItem::HasFreePlace(const Realtime::RoomInfo& room)
{
    // A maximum of 0 means no limit; otherwise 3 of 4 has a place and 4 of 4 has none.
    return room.MaxPlayers == 0 || room.PlayerCount < room.MaxPlayers;
}

void GameRoomUIItem::SetRoomInfo(const Realtime::RoomInfo& room)
{
    // Kept for OnPressed, since the title shown is made from the host's name and the mode instead.
    m_RoomName = room.Name;
    m_RoomNameText->SetText(NameOf(room.CustomProperties));
    m_MapNameText->SetText(MapOf(room.CustomProperties));
    m_PlayerAmountText->SetText(Format("{0}/{1}", room.PlayerCount, room.MaxPlayers));

    const auto status = StatusOf(room);
    ShowOnly(status, {m_OpenStatusItem, m_InProgressStatusItem, m_PrivateStatusItem});
    // A full room may still show as open, so the places are tested as well.
    m_JoinButton->SetInteractable(status == m_OpenStatusItem && HasFreePlace(room));
}

std::string GameRoomUIItem::NameOf(const Realtime::Properties& properties) const
{
    const auto* host = properties.Find<std::string>(CustomRoomProperties::HostPlayerName);
    if (!host)
        return LocalisationManager::Get(m_AnonymousRoomName);

    const auto mode = properties.Get<GameMode>(CustomRoomProperties::GameMode);
    return LocalisationManager::Get(m_RoomNameString, *host,
                                    mode == GameMode::None ? "" : GUIUtil::FormatGameMode(mode));
}

std::string GameRoomUIItem::MapOf(const Realtime::Properties& properties) const
{
    // Tested first, so a random room doesn't give away a map id that it may carry.
    if (properties.Get<bool>(CustomRoomProperties::IsRandomMap))
        return LocalisationManager::Get(m_RandomMap);

    const auto map = GameDataManager::Maps.Find(properties.Get<std::string>(CustomRoomProperties::MapId));
    return map ? MapDisplay::Name(*map) : LocalisationManager::Get(m_UnknownMap);
}

Ref<SceneObject> GameRoomUIItem::StatusOf(const Realtime::RoomInfo& room) const
{
    // Without a type the room counts as in progress, even if it is open.
    if (!room.CustomProperties.contains(CustomRoomProperties::RoomType))
        return m_InProgressStatusItem;

    const auto type = room.CustomProperties.Get<RoomType>(CustomRoomProperties::RoomType);
    if (room.IsOpen && type != RoomType::SinglePlayer)
        return m_OpenStatusItem;
    // Reached by closed rooms and by single player ones, open or not; of these only matchmaking
    // isn't private.
    return type == RoomType::Matchmaking ? m_InProgressStatusItem : m_PrivateStatusItem;
}

void GameRoomUIItem::OnPressed()
{
    const auto matchmaking = MatchmakingUIViewController::Instance();
    // The search is set up before Open, so that the page finds it complete.
    matchmaking->SearchRoom = m_RoomName;
    matchmaking->RoomSearch = false;
    RoomEntry::BeginMultiplayerState();
    matchmaking->Open();
}

COMPONENT(GameRoomUIItem)
