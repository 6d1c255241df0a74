/*
 * Fills one place of a party: a member gives his name and portrait, null an empty name and no
 * portrait, while the caller alone decides about the invite button.
 */
#include "social/party/PartyMemberUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "social/common/PortraitUIItem.h"
#include "social/records/PartyMessages.h"

void PartyMemberUIItem::Setup(const PartyPlayer* member, bool showsInvite) const
{
    m_PlayerName->SetText(member ? member->PlayerName : "");
    m_InviteButton->SetActive(showsInvite);
    m_Portrait->Object().SetActive(member != nullptr);
    if (member)
        m_Portrait->Show(member->PlayerId);
}

COMPONENT(PartyMemberUIItem)
