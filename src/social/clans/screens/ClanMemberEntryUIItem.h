#pragma once

#include "engine/scene/Component.h"

class Image;
class Label;
class PortraitUIItem;
struct ClanMember;

/// A row for a member of a clan, or for one who waits to be let in; it leads to his career.
class ClanMemberEntryUIItem : public Component
{
public:
    /// Shows him at a place of the list. One who waits can be answered by an officer of the player's clan.
    void Setup(int rank, const ClanMember& member);

    DESCRIBE_AFTER(Component, ClanMemberEntryUIItem, m_MemberRank, m_MemberName, m_MemberType, m_MemberMedals,
                   m_MemberAvatar, m_MemberFlag, m_ResponseButtons, OnSelect, OnAcceptButton, OnRejectButton)

private:
    void OnSelect();
    void OnAcceptButton();
    void OnRejectButton();

    Ref<Label> m_MemberRank;
    Ref<Label> m_MemberName;
    Ref<Label> m_MemberType;
    Ref<Label> m_MemberMedals;
    Ref<PortraitUIItem> m_MemberAvatar;
    Ref<Image> m_MemberFlag;
    Ref<SceneObject> m_ResponseButtons;
    std::string m_PlayerId;
};
