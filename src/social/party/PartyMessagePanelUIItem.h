#pragma once

#include "social/common/ChatPanelUIItem.h"

struct PartyChatMessage;

/// The chat of the player's party.
class PartyMessagePanelUIItem : public ChatPanelUIItem
{
public:
    /// Shows the lines that the party remembers, in place of all others.
    void UpdateMessages();

    /// Adds a line.
    void AddMessage(const PartyChatMessage& line);

    DESCRIBE_AFTER(ChatPanelUIItem, PartyMessagePanelUIItem)

private:
    void OnInputEndEdit(const std::string& typed) override;
    void Send(const std::string& text) override;
};
