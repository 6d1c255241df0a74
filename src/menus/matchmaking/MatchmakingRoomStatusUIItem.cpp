#include "menus/matchmaking/MatchmakingRoomStatusUIItem.h"

#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/ui/Label.h"
#include "menus/common/ShowOnly.h"
#include "net/protocol/CustomProperties.h"
#include "social/friends/PlayerUIItem.h"

void MatchmakingRoomStatusUIItem::SetNone()
{
    for (const auto& [id, row] : std::exchange(m_PlayerList, {}))
        row->Destroy();
    UpdatePlayers({});
    Object().SetActive(false);
}

void MatchmakingRoomStatusUIItem::Show(const Ref<SceneObject>& waitingText, const Players* players)
{
    ShowOnly(waitingText, {m_WaitingForMorePlayersText, m_WaitingForEvenPlayersText});
    if (players)
        UpdatePlayers(*players);
    Object().SetActive(true);
}

void MatchmakingRoomStatusUIItem::UpdatePlayers(const Players& players)
{
    const bool hasCompany = players.size() > 1;
    m_PlayerItemsParent->SetActive(hasCompany);
    m_PlayersFoundText->Object().SetActive(hasCompany);
    if (!hasCompany)
        return;

    m_PlayersFoundText->SetText(LocalisationManager::Get("matchmaking.found_x_players", players.size()));

    auto gone = std::exchange(m_PlayerList, {});
    for (const auto& [number, player] : players)
    {
        const auto id = player.CustomProperties.Get<std::string>(CustomPlayerProperties::PlayerId);
        if (id.empty() || m_PlayerList.contains(id)) // a newcomer may not have said yet who he is
            continue;

        const auto known = gone.extract(id);
        m_PlayerList[id] = known ? known.mapped() : MakeRow(player);
    }
    for (const auto& [id, row] : gone)
        row->Destroy();
    UpdateEmptySlots();
}

Ref<SceneObject> MatchmakingRoomStatusUIItem::MakeRow(const Realtime::Player& player) const
{
    const auto row = m_PlayerItemTemplate->Instantiate(m_PlayerItemsParent);
    row->Get<PlayerUIItem>()->Initialize(player.CustomProperties.Get<std::string>(CustomPlayerProperties::PlayerId),
                                         player.NickName);
    row->SetIndex(0);
    return row;
}

void MatchmakingRoomStatusUIItem::UpdateEmptySlots()
{
    const auto free = MAX_SLOTS - std::ssize(m_PlayerList);
    while (std::ssize(m_EmptySlots) < free)
        m_EmptySlots.push_back(m_EmptySlotTemplate->Instantiate(m_PlayerItemsParent));
    for (int place = 0; const auto& slot : m_EmptySlots)
        slot->SetActive(place++ < free);
}

COMPONENT(MatchmakingRoomStatusUIItem)
