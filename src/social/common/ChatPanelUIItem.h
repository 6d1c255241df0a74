#pragma once

#include "engine/scene/Template.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ScrollView.h"

/// What the chats with a friend, a party and a clan have in common: a list of the latest lines, which keeps the newest
/// in sight, and the field in which the player writes the next.
class ChatPanelUIItem : public Component
{
public:
    static constexpr std::size_t MOST_LINES = 100;

    DESCRIBE_AFTER(Component, ChatPanelUIItem, m_MessageList, m_InputField, m_IncomingTemplate, m_OutgoingTemplate,
                   m_StatusTemplate, m_LongestLine, OnInputEndEdit)

protected:
    void OnLateUpdate() override;

    /// Sends what the player has written; false leaves it in the field.
    virtual bool Send(const std::string& text) = 0;

    /// Add a line that a player has written, one that tells of something, or one of another kind.
    void AddWritten(const std::string& text, const std::string& senderId, const std::string& senderName = {});
    void AddStatus(const std::string& text);
    Ref<SceneObject> AddLine(const Asset<Template>& kind, const std::string& text, const std::string& senderId = {},
                             const std::string& senderName = {});

    /// Removes all lines.
    void Clear() const;

    Ref<InputField> m_InputField;

private:
    void OnInputEndEdit(const std::string& typed);

    Ref<ScrollView> m_MessageList;
    Asset<Template> m_IncomingTemplate;
    Asset<Template> m_OutgoingTemplate;
    Asset<Template> m_StatusTemplate;
    std::size_t m_LongestLine = 256; ///< characters that may be sent; 0 for any number
    bool m_HasNewLines = false;
};
