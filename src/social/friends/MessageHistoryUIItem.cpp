/*
 * Shows the private messages exchanged with one friend and adds new ones as they come. SetFriend
 * chooses the friend and decides which of the field, the offline note and the overlays are shown.
 * ShowHistory rebuilds the lines from the friend's stored history, while OnPrivateMessage appends
 * later ones through the same AddMessage. Both leave the panel without lines when m_Friend is
 * null.
 */
#include "social/friends/MessageHistoryUIItem.h"

#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "social/chat/ChatManager.h"
#include "social/friends/FriendRequestUIItem.h"
#include "social/friends/MessageHistoryTitlebarUIItem.h"
#include "social/party/PartyManager.h"
#include "web/cache/GameDataManager.h"

void MessageHistoryUIItem::OnStart()
{
    ChatPanelUIItem::OnStart();
    if (!ChatManager::IsInitialized())
        return;

    const auto chat = ChatManager::Instance();
    chat->PrivateMessageEvent.Add(this, &MessageHistoryUIItem::OnPrivateMessage);
    chat->FriendRequestAcceptedEvent.Add(this, [this](const ChatFriend&, bool) { ShowHistory(); });
}

void MessageHistoryUIItem::OnDisable()
{
    ChatPanelUIItem::OnDisable();
    m_Friend.reset();
}

void MessageHistoryUIItem::SetFriend(const std::string& playerId)
{
    const auto chat = ChatManager::Instance();
    const auto entry = chat->FindFriend(playerId);
    // The field is emptied when the id changes. OnDisable leaves m_FriendId alone, so a
    // half-written line survives hiding the panel.
    if (std::exchange(m_FriendId, playerId) != playerId)
        m_InputField->SetText({});
    // OnDisable has dropped m_Friend, so the first call after hiding sees a difference and
    // redraws. Without an entry the redraw just clears the old lines.
    if (std::exchange(m_Friend, entry) != entry || !entry)
        ShowHistory();
    if (entry)
        entry->PendingMessages = 0;

    // A friend whose request is still open gets neither the field nor the offline note, since both
    // depend on this.
    const bool isFriend = entry && entry->RequestStatus == FriendRequestStatus::Accepted;
    m_NoFriendsOverlay->SetActive(chat->Friends().empty());
    m_Titlebar->SetFriend(entry);
    m_FriendRequestOverlay->Initialize(entry.get());
    m_InputField->Object().SetActive(isFriend && entry->IsOnline());
    m_FriendOfflineText->Object().SetActive(isFriend && !entry->IsOnline());
    if (entry)
        m_FriendOfflineText->SetText(LocalisationManager::Get("mainmenu.chat.friend_offline", entry->Name));
}

void MessageHistoryUIItem::ShowHistory()
{
    Clear();
    if (!m_Friend)
        return;
    const std::span lines(m_Friend->MessageHistory);
    // A span can't give more than it holds, hence the smaller of the two numbers.
    for (const auto& line : lines.last(std::min(lines.size(), MOST_LINES)))
        AddMessage(line);
}

void MessageHistoryUIItem::OnPrivateMessage(const ChatPrivateMessage& line)
{
    if (m_Friend && m_Friend->Id == ChatManager::OtherParty(line.SenderPlayerId, line.RecipientPlayerId))
        AddMessage(line);
}

void MessageHistoryUIItem::AddMessage(const ChatPrivateMessage& line)
{
    const auto kind = line.GetMessageType();
    if (kind == FriendMessageType::PartyResponse)
        return AddStatus(line.Body);
    if (kind != FriendMessageType::PartyRequest)
        return AddWritten(line.Body, line.SenderPlayerId);

    // When a history with three invitations is replayed, the first two are destroyed in turn and
    // the third remains.
    if (m_Invitation)
        m_Invitation->Destroy();
    m_Invitation = AddLine(m_InvitationTemplate, line.Body, line.SenderPlayerId);
    // The party id is copied into the handler, because the press comes long after this reference
    // to the line has ended.
    m_Invitation->GetBelow<Button>(Which::All)->Click.Add(this, [this, partyId = line.PartyData] {
        OnPartyRequestMessagePressed(partyId);
    });
}

void MessageHistoryUIItem::OnPartyRequestMessagePressed(const std::string& partyId)
{
    Log::Warning(Format("Accepted party invite: {0}", partyId));
    PartyManager::Instance()->AcceptInvitation(partyId);
}

void MessageHistoryUIItem::Send(const std::string& text)
{
    ChatManager::Instance()->SendPrivateMessage({text, GameDataManager::PlayerId, m_Friend->Id});
}

COMPONENT(MessageHistoryUIItem)
