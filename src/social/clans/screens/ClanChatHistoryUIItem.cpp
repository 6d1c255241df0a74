#include "social/clans/screens/ClanChatHistoryUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "social/clans/ClanManager.h"
#include "social/clans/screens/MyClanUIItem.h"
#include "web/cache/GameDataManager.h"

void ClanChatHistoryUIItem::OnCreate()
{
    ChatPanelUIItem::OnCreate();
    if (!ClanManager::IsInitialized())
        return;

    ClanManager::Instance()->ClanChatConnectionEvent.Add(this, [this](bool) { SyncMessages(); });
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
    Clear();
    for (const auto& line : clans->MessageHistory())
        AddMessage(line);
}

void ClanChatHistoryUIItem::AddMessage(const ClanMessageHistoryItem& line)
{
    if (!Object().IsActiveInHierarchy())
        return;
    const bool isRequest = line.MessageType == ClanMessageType::ClanRequest;
    if (!isRequest && line.MessageType != ClanMessageType::TextMessage)
        return AddStatus(line.Body);
    if (!isRequest || line.SenderPlayerId == GameDataManager::PlayerId)
        return AddWritten(line.Body, line.SenderPlayerId, line.SenderName);

    AddLine(m_RequestTemplate, line.Body, line.SenderPlayerId)->Get<Button>()->Click.Add(this, [this] {
        Object().GetAbove<MyClanUIItem>()->OnPendingMembersButton();
    });
}

bool ClanChatHistoryUIItem::Send(const std::string& text)
{
    ClanManager::Instance()->SendTextMessage(text);
    return true;
}

COMPONENT(ClanChatHistoryUIItem)
