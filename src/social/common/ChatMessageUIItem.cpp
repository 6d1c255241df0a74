/*
 * Fills one line of a chat, of which only the text label is a must.
 */
#include "social/common/ChatMessageUIItem.h"

#include "engine/base/Utf.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "social/common/PortraitUIItem.h"

static constexpr std::size_t LONGEST_TEXT = 1000; // characters; others can send more than anybody would type

void ChatMessageUIItem::Initialize(const std::string& text, const std::string& senderId, const std::string& senderName)
{
    // Trimmed first, so that blanks at either end don't use up the limit.
    m_MessageText->SetText(std::string(TruncateUtf16(Trim(text), LONGEST_TEXT)));
    if (m_Portrait)
        m_Portrait->Show(senderId);
    if (!m_SenderName)
        return;
    m_SenderName->SetText(senderName);
    // Lines are used again, so a name must also be shown anew after a nameless text had hidden it.
    m_SenderName->Object().SetActive(!senderName.empty());
}

COMPONENT(ChatMessageUIItem)
