/*
 * Fills a row with a player and sends him a friend request when its toggle goes off. The request
 * uses the id and the name that Initialize has put in place, so that has to run first.
 */
#include "social/friends/PlayerUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "profile/pictures/AvatarReporterUIItem.h"
#include "social/chat/ChatManager.h"
#include "social/common/PortraitUIItem.h"
#include "web/cache/GameDataManager.h"

void PlayerUIItem::Initialize(const std::string& playerId, const std::string& playerName)
{
    m_PlayerId = playerId;
    m_PlayerName->SetText(playerName);
    m_Portrait->Show(playerId);
    if (m_AvatarReporter)
        m_AvatarReporter->Initialize(playerId, playerName);

    // For the player himself, or somebody who is a friend already, this is false: the sign is
    // hidden and the toggle disabled.
    const bool isStranger = playerId != GameDataManager::PlayerId && !GameDataManager::Friends.Contains(playerId);
    m_Sign->SetActive(isStranger);
    Object().Get<Toggle>()->SetEnabled(isStranger);
}

void PlayerUIItem::RefreshProfileIcon() const
{
    m_Portrait->Refresh();
}

void PlayerUIItem::OnSelected(bool isSelected)
{
    if (!isSelected)
        ChatManager::Instance()->SendFriendRequest(m_PlayerId, m_PlayerName->Text());
    // Locked after the change, so that further taps can't send the request again.
    Object().Get<Toggle>()->SetInteractable(false);
}

COMPONENT(PlayerUIItem)
