#pragma once

#include "social/common/ChatPanelUIItem.h"

struct ClanMessageHistoryItem;

/// The chat of the player's clan.
class ClanChatHistoryUIItem : public ChatPanelUIItem
{
public:
    DESCRIBE_AFTER(ChatPanelUIItem, ClanChatHistoryUIItem, m_RequestTemplate, m_OwnRequestTemplate)

private:
    void OnCreate() override;
    void OnEnable() override;
    std::string_view WarningPrefix() const override { return "[ClanChatHistoryUIItem.OnInputEndEdit] "; }
    void Send(const std::string& text) override;

    /// Shows the lines that the clan's manager has, and whether more can be written.
    void SyncMessages();
    void AddMessage(const ClanMessageHistoryItem& line);

    Asset<Template> m_RequestTemplate; ///< a line with a button, which leads to those who wait
    Asset<Template> m_OwnRequestTemplate;
};
