#pragma once

#include "engine/scene/Template.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ScrollView.h"

#include <deque>

/// What the chats with a friend, a party and a clan have in common: a list of the latest lines, which keeps the newest
/// in sight, and the field in which the player writes the next.
class ChatPanelUIItem : public Component
{
public:
    static constexpr std::size_t MOST_LINES = 100;

    /// Whether it shows a line, and lets it show none.
    bool HasMessages() const { return !m_Shown.empty(); }
    void Clear();

    DESCRIBE_AFTER(Component, ChatPanelUIItem, m_MessageList, m_InputField, m_IncomingTemplate, m_OutgoingTemplate,
                   m_StatusTemplate, OnInputEndEdit)

protected:
    void OnLateUpdate() override;

    /// Sends what the player has written, unless it is empty or too long, and readies the field for the next line.
    virtual void OnInputEndEdit(const std::string& typed);

    /// What stands before the warning of a line that is too long.
    virtual std::string_view WarningPrefix() const { return {}; }

    /// Sends a line.
    virtual void Send(const std::string& text) = 0;

    /// Add a line that a player has written, one that tells of something, or one of another kind.
    void AddWritten(const std::string& text, const std::string& senderId, const std::string& senderName = {});
    void AddStatus(const std::string& text);
    Ref<SceneObject> AddLine(const Asset<Template>& kind, const std::string& text, const std::string& senderId = {},
                             const std::string& senderName = {});

    Ref<InputField> m_InputField;

private:
    struct Line
    {
        Ref<SceneObject> Object;
        const Template* Kind;
    };

    /// Hides the oldest line until one of its kind is needed again.
    void PutAwayOldest();

    Ref<ScrollView> m_MessageList;
    Asset<Template> m_IncomingTemplate;
    Asset<Template> m_OutgoingTemplate;
    Asset<Template> m_StatusTemplate;
    std::deque<Line> m_Shown; ///< the oldest first
    std::map<const Template*, std::vector<Ref<SceneObject>>> m_Hidden;
    bool m_HasNewLines = false;
};
