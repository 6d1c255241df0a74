#pragma once

#include "engine/scene/Asset.h"
#include "ui/views/BaseUIViewController.h"

class Template;

/// Lets the player invite one of the friends who are there and not yet in his party.
class PartyFriendInvitePanel : public BaseUIViewController<PartyFriendInvitePanel>
{
public:
    UIGroup Group() const override { return UIGroup::MainMenuModal; }

    DESCRIBE_AFTER(BaseUIViewController, PartyFriendInvitePanel, m_FriendTemplate, m_FriendListContent, m_NoFriends,
                   OnOkPress, OnCancelPress)

private:
    void OnOpenStart() override;
    void OnOkPress();
    void OnCancelPress() { Close(); }

    Asset<Template> m_FriendTemplate;
    Ref<SceneObject> m_FriendListContent; ///< is the group of their toggles
    Ref<SceneObject> m_NoFriends;
};
