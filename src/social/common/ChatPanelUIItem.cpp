/*
 * Keeps the lines of a chat as scene objects that are used again. A new line takes a hidden object
 * made from its template, or a fresh one if none is left, and joins the end of m_Shown; the oldest
 * line makes room for it when the list is full. Typed text goes through OnInputEndEdit to Send,
 * which a derived class supplies, and sending adds no line by itself here.
 */
#include "social/common/ChatPanelUIItem.h"

#include "engine/base/Utf.h"
#include "engine/device/Device.h"
#include "engine/scene/Template.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Rect.h"
#include "engine/ui/ScrollView.h"
#include "social/common/ChatMessageUIItem.h"
#include "web/cache/GameDataManager.h"

static constexpr std::size_t LONGEST_LINE = 256; // units of UTF-16, which is also what the fields take

void ChatPanelUIItem::AddWritten(const std::string& text, const std::string& senderId, const std::string& senderName)
{
    AddLine(senderId == GameDataManager::PlayerId ? m_OutgoingTemplate : m_IncomingTemplate, text, senderId,
            senderName);
}

void ChatPanelUIItem::AddStatus(const std::string& text)
{
    AddLine(m_StatusTemplate, text);
}

Ref<SceneObject> ChatPanelUIItem::AddLine(const Asset<Template>& kind, const std::string& text,
                                          const std::string& senderId, const std::string& senderName)
{
    // Done before the new line is made: with 100 shown, the oldest goes first, and its object can
    // serve at once if it is of the same kind.
    if (m_Shown.size() >= MOST_LINES)
        PutAwayOldest();

    auto& content = m_MessageList->Content()->Object();
    auto& hidden = m_Hidden[&*kind];
    if (hidden.empty())
        hidden.push_back(kind->Instantiate(&content));
    const auto line = hidden.back();
    hidden.pop_back();

    // An object used again still has its old place among the children, hidden ones included.
    // Moving it to the last index, say 4 of 5 children, puts it below the others.
    line->SetIndex(content.Children().size() - 1);
    line->SetActive(true);
    line->Get<ChatMessageUIItem>()->Initialize(text, senderId, senderName);
    m_Shown.push_back({line, &*kind});
    // The scrolling waits for OnLateUpdate, which does it once for however many lines were added.
    m_HasNewLines = true;
    return line;
}

void ChatPanelUIItem::PutAwayOldest()
{
    // A copy, since pop_front destroys the entry.
    const auto [line, kind] = m_Shown.front();
    m_Shown.pop_front();
    if (!line)
        return;
    if (kind != &*m_IncomingTemplate && kind != &*m_OutgoingTemplate && kind != &*m_StatusTemplate)
        return line->Destroy(); // its button leads somewhere
    line->SetActive(false);
    m_Hidden[kind].push_back(line);
}

void ChatPanelUIItem::Clear()
{
    while (HasMessages())
        PutAwayOldest();
}

void ChatPanelUIItem::OnLateUpdate()
{
    Component::OnLateUpdate();
    if (std::exchange(m_HasNewLines, false))
        m_MessageList->SetPosition({0, 0});
}

void ChatPanelUIItem::OnInputEndEdit(const std::string& typed)
{
    const std::string text(Trim(typed));
    m_InputField->SetText({});
    // Counted in units of UTF-16: a character outside the basic plane, such as most emoji, takes
    // two, so 128 of them just fit.
    if (Utf16Length(text) > LONGEST_LINE)
        return Log::Warning(
            Format("{0}Cannot send message longer than {1} characters.", WarningPrefix(), LONGEST_LINE));
    if (text.empty())
        return;

    Send(text);
    if (!Device::Current().IsPhone())
        m_InputField->Edit();
}
