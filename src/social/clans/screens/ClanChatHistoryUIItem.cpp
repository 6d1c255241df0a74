/*
 * Mirrors the message history of the clan manager as lines of a chat panel. While the panel is
 * active, new messages are added as they arrive; enabling it or a change of the connection
 * rebuilds the whole list from the history. What the player writes goes back to the manager, which
 * holds the messages.
 */
#include "social/clans/screens/ClanChatHistoryUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "social/chat/ChatManager.h"
#include "social/clans/ClanManager.h"
#include "social/clans/screens/MyClanUIItem.h"
#include "web/cache/GameDataManager.h"

void ClanChatHistoryUIItem::OnCreate()
{
    ChatPanelUIItem::OnCreate();
    if (!ClanManager::IsInitialized())
        return;

    ClanManager::Instance()->ClanChatConnectionEvent.Add(this, [this](bool isUsable) {
        if (!isUsable && ChatManager::Instance()->IsConnected()) // else he can go on with it when he is back
            m_InputField->SetText({});
        SyncMessages();
    });
    ClanManager::Instance()->ClanChatEvent.Add(this, &ClanChatHistoryUIItem::AddMessage);
}

void ClanChatHistoryUIItem::OnEnable()
{
    ChatPanelUIItem::OnEnable();
    SyncMessages();
}

void ClanChatHistoryUIItem::SyncMessages()
{
    const auto clans = ClanManager::Instance();
    m_InputField->SetInteractable(clans->IsChatEnabled());
    // The history is added from its start, so lines that are left standing would appear twice.
    Clear();
    for (const auto& line : clans->MessageHistory())
        AddMessage(line);
}

void ClanChatHistoryUIItem::AddMessage(const ClanMessageHistoryItem& line)
{
    // A line that comes while the panel is hidden can be skipped, as OnEnable builds the list
    // again from the history.
    if (!Object().IsActiveInHierarchy())
        return;
    if (line.MessageType == ClanMessageType::TextMessage)
        return AddWritten(line.Body, line.SenderPlayerId, line.SenderName);
    if (line.MessageType != ClanMessageType::ClanRequest)
        return AddStatus(line.Body);

    // Both templates need a Button, since the click is attached to whichever is chosen. The panel
    // must also stand below a MyClanUIItem, which opens the list of those who wait.
    const auto& kind = line.SenderPlayerId == GameDataManager::PlayerId ? m_OwnRequestTemplate : m_RequestTemplate;
    AddLine(kind, line.Body, line.SenderPlayerId)->Get<Button>()->Click.Add(this, [this] {
        Object().GetAbove<MyClanUIItem>()->OnPendingMembersButton();
    });
}

void ClanChatHistoryUIItem::Send(const std::string& text)
{
    if (ClanManager::Instance()->IsChatEnabled())
        ClanManager::Instance()->SendTextMessage(text);
}

COMPONENT(ClanChatHistoryUIItem)
