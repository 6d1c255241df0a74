#include "social/party/PartyMessagePanelUIItem.h"

#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "social/party/PartyManager.h"
#include "web/cache/GameDataManager.h"

void PartyMessagePanelUIItem::UpdateMessages()
{
    Clear();
    AddStatus(LocalisationManager::Get("mainmenu.party.notif.private_party_no_rewards"));
    if (const auto party = PartyManager::Instance()->Party())
        for (const auto& line : party->Messages)
            AddMessage(line);
}

void PartyMessagePanelUIItem::AddMessage(const PartyChatMessage& line)
{
    const auto* writer = PartyManager::Instance()->Party()->Players.Find(line.SenderPlayerId);
    if (line.GetChatMessageType() == PartyChatMessageType::Normal)
        AddWritten(line.ChatMessage, line.SenderPlayerId, writer ? writer->PlayerName : "");
    else
        AddStatus(line.ChatMessage);
}

// The line is shown when it comes back, so that it stands in the same place for all.
bool PartyMessagePanelUIItem::Send(const std::string& text)
{
    return PartyManager::Instance()->SendPartyChatMessage(
        {EnumName(PartyChatMessageType::Normal), GameDataManager::PlayerId, text});
}

COMPONENT(PartyMessagePanelUIItem)
