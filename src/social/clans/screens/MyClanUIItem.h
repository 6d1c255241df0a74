#pragma once

#include "engine/scene/Component.h"

class ClanMembersUIItem;
class ClanSummaryUIItem;
class Label;

/// The player's clan beside its chat, and those who wait to be let in, who may be the player himself.
class MyClanUIItem : public Component
{
public:
    /// Shows those who wait.
    void OnPendingMembersButton();

    /// Lets one of them in, or turns him away.
    void SendClanResponse(const std::string& playerId, bool isAccepted);

    DESCRIBE_AFTER(Component, MyClanUIItem, m_Summary, m_ChatOffline, m_PendingMembersOverlay, m_PendingMembers,
                   m_PendingMembersButton, m_PendingMembersButtonLabel, m_PendingMemberOverlay,
                   m_PendingMemberOverlayLabel, OnPendingMembersButton, OnCloseButton, OnClanProfile, OnRequestCards,
                   OnCancelClanRequestButton, OnReconnectButtonPress)

private:
    void OnCreate() override;
    void OnEnable() override;

    void RefreshClanData() const;
    void OnChatConnection(bool isConnected);
    void OnCloseButton();
    void OnClanProfile();
    void OnRequestCards();
    void OnCancelClanRequestButton();
    void OnReconnectButtonPress();

    Ref<ClanSummaryUIItem> m_Summary;
    Ref<SceneObject> m_ChatOffline; ///< covers the chat while it can't be used
    Ref<SceneObject> m_PendingMembersOverlay;
    Ref<ClanMembersUIItem> m_PendingMembers;
    Ref<SceneObject> m_PendingMembersButton;
    Ref<Label> m_PendingMembersButtonLabel;
    Ref<SceneObject> m_PendingMemberOverlay; ///< covers the chat while the player waits
    Ref<Label> m_PendingMemberOverlayLabel;
};
