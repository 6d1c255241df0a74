/*
 * Copies the player's own name, picture and chat status into the row when asked; it follows no
 * events, so whoever owns it must call Refresh after a change.
 */
#include "social/friends/ChatProfileUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "social/chat/ChatManager.h"
#include "social/common/PortraitUIItem.h"
#include "web/cache/GameDataManager.h"

void ChatProfileUIItem::Refresh() const
{
    const auto chat = ChatManager::Instance();
    m_Portrait->Show(GameDataManager::PlayerId);
    m_PlayerName->SetText(GameDataManager::PlayerName());
    m_StatusMessage->SetText(chat->StatusMessage());
    m_StatusMessage->Object().SetActive(!chat->StatusMessage().empty());
    // Relies on the order of the enum: a status ranked above Online lights the icon too.
    m_OnlineIcon->SetActive(chat->OnlineStatus() >= Chat::ChatUserStatus::Online);
}

COMPONENT(ChatProfileUIItem)
