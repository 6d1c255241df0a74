#pragma once

#include "engine/realtime/Room.h"
#include "engine/scene/Asset.h"
#include "engine/scene/Component.h"

class Label;
class Template;

/// Shows who is in the room, the places that are free, and what the room waits for.
class MatchmakingRoomStatusUIItem : public Component
{
public:
    static constexpr int MAX_SLOTS = 8; ///< so many places are shown at least

    using Players = std::map<int32_t, Realtime::Player>;

    /// Shows nothing, and forgets the players.
    void SetNone();

    /// Say what the room waits for, if anything. Without players, those stay who are shown.
    void SetReady(const Players* players = nullptr) { Show({}, players); }
    void SetWaitingForMorePlayers(const Players* players = nullptr) { Show(m_WaitingForMorePlayersText, players); }
    void SetWaitingForEvenPlayers(const Players* players = nullptr) { Show(m_WaitingForEvenPlayersText, players); }

    /// Shows these players, the latest to come first. One alone isn't shown.
    void UpdatePlayers(const Players& players);

    DESCRIBE_AFTER(Component, MatchmakingRoomStatusUIItem, m_PlayersFoundText, m_WaitingForMorePlayersText,
                   m_WaitingForEvenPlayersText, m_PlayerItemTemplate, m_EmptySlotTemplate, m_PlayerItemsParent)

private:
    void Show(const Ref<SceneObject>& waitingText, const Players* players);
    Ref<SceneObject> MakeRow(const Realtime::Player& player) const;
    void UpdateEmptySlots();

    Ref<Label> m_PlayersFoundText;
    Ref<SceneObject> m_WaitingForMorePlayersText;
    Ref<SceneObject> m_WaitingForEvenPlayersText;
    Asset<Template> m_PlayerItemTemplate;
    Asset<Template> m_EmptySlotTemplate;
    Ref<SceneObject> m_PlayerItemsParent;

    std::map<std::string, Ref<SceneObject>> m_PlayerList; ///< the rows by their players' ids
    std::vector<Ref<SceneObject>> m_EmptySlots;
};
