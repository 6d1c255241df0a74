#pragma once

#include "engine/scene/Component.h"

class Label;
class PortraitUIItem;

/// The player as his friends see him.
class ChatProfileUIItem : public Component
{
public:
    /// Shows what they were told last.
    void Refresh() const;

    DESCRIBE_AFTER(Component, ChatProfileUIItem, m_PlayerName, m_StatusMessage, m_Portrait, m_OnlineIcon)

private:
    Ref<Label> m_PlayerName;
    Ref<Label> m_StatusMessage;
    Ref<PortraitUIItem> m_Portrait;
    Ref<SceneObject> m_OnlineIcon;
};
