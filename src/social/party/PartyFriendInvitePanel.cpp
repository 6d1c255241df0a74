/*
 * Builds the list of online friends outside the party each time the panel opens, and on
 * confirmation sends a party request to those whose rows are selected.
 */
#include "social/party/PartyFriendInvitePanel.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "social/chat/ChatManager.h"
#include "social/party/FriendInviteUIItem.h"
#include "social/party/PartyManager.h"

void PartyFriendInvitePanel::OnOpenStart()
{
    BaseUIViewController::OnOpenStart();
    for (const auto& row : m_FriendListContent->Children())
        row->Destroy();

    const auto party = PartyManager::Instance()->Party();
    // Without a party nobody is left out of the list, but OnOkPress then has no party to invite to
    // and sends nothing.
    for (const auto& [id, entry] : ChatManager::Instance()->OnlineFriends())
        if (!party || !party->IsMember(id))
            m_FriendTemplate->Instantiate(m_FriendListContent)->Get<FriendInviteUIItem>()->Initialize(*entry);
    ChatManager::Instance()->SelectedFriendId.clear();
    m_NoFriends->SetActive(m_FriendListContent->Children().empty());
}

void PartyFriendInvitePanel::OnOkPress()
{
    // The party may have ended since the list was built, so it is looked up again.
    const auto party = PartyManager::Instance()->Party();
    for (const auto& row : m_FriendListContent->GetAllBelow<FriendInviteUIItem>())
        if (party && row->IsSelected())
            ChatManager::Instance()->SendPartyRequest(row->PlayerId(), party->PartyId);
    Close();
}

COMPONENT(PartyFriendInvitePanel)
