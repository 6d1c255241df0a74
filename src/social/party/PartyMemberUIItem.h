#pragma once

#include "engine/scene/Component.h"

class Label;
class PortraitUIItem;
struct PartyPlayer;

/// A place in a party.
class PartyMemberUIItem : public Component
{
public:
    /// Shows a member; or with null that it is free, perhaps with the button to invite somebody.
    void Setup(const PartyPlayer* member, bool showsInvite) const;

    DESCRIBE_AFTER(Component, PartyMemberUIItem, m_PlayerName, m_Portrait, m_InviteButton)

private:
    Ref<Label> m_PlayerName;
    Ref<PortraitUIItem> m_Portrait;
    Ref<SceneObject> m_InviteButton;
};
