/*
 * Shows the friends and the conversation while the chat is connected, and starts a connection when
 * the page opens without one. Opening reads the present state; status changes adjust the two
 * panels afterwards.
 */
#include "social/friends/MessengerUIViewController.h"

#include "engine/scene/ComponentClass.h"
#include "social/chat/ChatManager.h"
#include "social/friends/FriendSidebarUIItem.h"
#include "ui/modals/ProgressModalUIViewController.h"
#include "ui/views/UIViewManager.h"

void MessengerUIViewController::OnStart()
{
    BaseUIViewController::OnStart();
    if (!ChatManager::IsInitialized())
        return;

    ChatManager::Instance()->ChatStatusChangedEvent.Add(this,
                                                        &MessengerUIViewController::ChatStatusChangedEventHandler);
}

void MessengerUIViewController::OnOpenStart()
{
    BaseUIViewController::OnOpenStart();
    const auto chat = ChatManager::Instance();
    // The panels are set before Connect is called, so without a connection they stay hidden until
    // a status change reports one.
    EnableChat(chat->IsConnected());
    if (chat->IsDisconnected())
        chat->Connect(true);
}

void MessengerUIViewController::OpenConversation(const std::string& friendId)
{
    // Stored before the list is sorted and the page opened, so that both happen with the new
    // choice in place.
    ChatManager::Instance()->SelectedFriendId = friendId;
    m_FriendSidebar->Get<FriendSidebarUIItem>()->SortFriendsList();
    UIViewManager::CloseAll(ProgressModalUIViewController::Instance()); // whose end somebody awaits
    UIViewManager::OpenTag(UITag::Friends);
}

void MessengerUIViewController::EnableChat(bool isOn) const
{
    m_FriendSidebar->SetActive(isOn);
    m_MessageHistory->SetActive(isOn);
}

void MessengerUIViewController::ChatStatusChangedEventHandler(Chat::ChatState state)
{
    // A change missed while the page is hidden does no harm, since OnOpenStart asks for the state
    // again.
    if (!IsShown())
        return;
    const bool isConnected = ChatManager::Instance()->IsConnected();
    EnableChat(isConnected);
    Log::Info(Format("STATE CHANGE: {0}, {1}", state, isConnected));
}

COMPONENT(MessengerUIViewController)
