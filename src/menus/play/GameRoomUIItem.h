#pragma once

#include "engine/realtime/RoomInfo.h"
#include "engine/scene/Component.h"

class Button;
class Label;

/// A room in the list of the lobby: whose it is, what is played there, and whether the player can join.
class GameRoomUIItem : public Component
{
public:
    /// Shows a room.
    void SetRoomInfo(const Realtime::RoomInfo& room);

    /// Whether a room takes more players than it has.
    static bool HasFreePlace(const Realtime::RoomInfo& room);

    DESCRIBE_AFTER(Component, GameRoomUIItem, m_JoinButton, m_RoomNameText, m_MapNameText, m_PlayerAmountText,
                   m_OpenStatusItem, m_InProgressStatusItem, m_PrivateStatusItem, m_RoomNameString, m_AnonymousRoomName,
                   m_RandomMap, m_UnknownMap, OnPressed)

private:
    std::string NameOf(const Realtime::Properties& properties) const;
    std::string MapOf(const Realtime::Properties& properties) const;
    Ref<SceneObject> StatusOf(const Realtime::RoomInfo& room) const;

    void OnPressed();

    Ref<Button> m_JoinButton;
    Ref<Label> m_RoomNameText;
    Ref<Label> m_MapNameText;
    Ref<Label> m_PlayerAmountText;
    Ref<SceneObject> m_OpenStatusItem;
    Ref<SceneObject> m_InProgressStatusItem;
    Ref<SceneObject> m_PrivateStatusItem;

    // The keys of texts.
    std::string m_RoomNameString = "{0}'s {1}"; ///< with places for the host and the mode
    std::string m_AnonymousRoomName;
    std::string m_RandomMap;
    std::string m_UnknownMap;

    std::string m_RoomName; ///< by which the service knows it
};
