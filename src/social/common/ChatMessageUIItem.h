#pragma once

#include "engine/scene/Component.h"

class Label;
class PortraitUIItem;

/// A line in a chat.
class ChatMessageUIItem : public Component
{
public:
    /// Shows a text and, if the line has a place for them, the picture and the name of who wrote it.
    void Initialize(const std::string& text, const std::string& senderId, const std::string& senderName);

    DESCRIBE_AFTER(Component, ChatMessageUIItem, m_MessageText, m_SenderName, m_Portrait)

private:
    Ref<Label> m_MessageText;
    Ref<Label> m_SenderName;
    Ref<PortraitUIItem> m_Portrait;
};
