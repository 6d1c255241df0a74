#pragma once

#include "engine/scene/Component.h"

class Label;
struct ChatFriend;

/// A request to become friends: who was asked answers it here, and who has asked may take it back.
class FriendRequestUIItem : public Component
{
public:
    /// Shows the request that is open with somebody; it hides when there is none, or nobody.
    void Initialize(const ChatFriend* entry);

    DESCRIBE_AFTER(Component, FriendRequestUIItem, m_AcceptButton, m_RejectButton, m_CancelButton, m_BodyText,
                   OnAcceptPressed, OnRejectPressed)

private:
    void OnAcceptPressed() { Answer(true); }
    void OnRejectPressed() { Answer(false); }
    void Answer(bool isAccepted);

    Ref<SceneObject> m_AcceptButton;
    Ref<SceneObject> m_RejectButton;
    Ref<SceneObject> m_CancelButton;
    Ref<Label> m_BodyText;
    std::string m_PlayerId;
};
