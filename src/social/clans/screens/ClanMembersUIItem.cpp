/*
 * Keeps its rows for reuse: their number grows to the longest list shown so far, and spare rows
 * are hidden, not destroyed.
 */
#include "social/clans/screens/ClanMembersUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "social/clans/Clan.h"
#include "social/clans/screens/ClanMemberEntryUIItem.h"

void ClanMembersUIItem::Show(const std::vector<ClanMember>& members) const
{
    while (Object().Children().size() < members.size())
        m_MemberTemplate->Instantiate(&Object());

    for (int index = 0; const auto& row : Object().Children())
    {
        // With 5 rows and 3 members, rows 0 to 2 get the numbers 1 to 3 and the last two are
        // hidden.
        row->SetActive(index < std::ssize(members));
        if (row->IsActiveSelf())
            row->Get<ClanMemberEntryUIItem>()->Setup(index + 1, members[index]);
        ++index;
    }
}

COMPONENT(ClanMembersUIItem)
