#include "social/common/ChatPanelUIItem.h"

#include "engine/base/Utf.h"
#include "engine/device/Device.h"
#include "engine/scene/Template.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Rect.h"
#include "engine/ui/ScrollView.h"
#include "social/common/ChatMessageUIItem.h"
#include "web/cache/GameDataManager.h"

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
    auto& content = m_MessageList->Content()->Object();
    if (const auto lines = content.Children(); lines.size() >= MOST_LINES)
        lines.front()->Destroy();

    const auto line = kind->Instantiate(&content);
    line->Get<ChatMessageUIItem>()->Initialize(text, senderId, senderName);
    m_HasNewLines = true;
    return line;
}

void ChatPanelUIItem::Clear() const
{
    for (const auto& line : m_MessageList->Content()->Object().Children())
        line->Destroy();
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
    const bool isTooLong = m_LongestLine != 0 && Utf16Length(text) > m_LongestLine;
    if (isTooLong)
        Log::Warning(Format("Cannot send message longer than {0} characters.", m_LongestLine));
    if (text.empty() || isTooLong)
        return m_InputField->SetText({});
    if (!Send(text))
        return;

    m_InputField->SetText({});
    if (!Device::Current().IsPhone())
        m_InputField->Edit();
}
