#pragma once

#include "engine/scene/Asset.h"
#include "engine/scene/Component.h"

class Template;
struct ClanMember;

/// A list of players of a clan, numbered from 1; its rows are the children of its object.
class ClanMembersUIItem : public Component
{
public:
    /// Shows these players in place of the last.
    void Show(const std::vector<ClanMember>& members) const;

    DESCRIBE_AFTER(Component, ClanMembersUIItem, m_MemberTemplate)

private:
    Asset<Template> m_MemberTemplate;
};
