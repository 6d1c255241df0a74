/*
 * Fills the party chat from the lines stored in the party and sends what the player types. Typed
 * text goes through OnInputEndEdit and Send to the party manager, and is shown and cleared from
 * the field only if sending succeeds. Stored and sent lines both pass through AddMessage, which
 * tells members' lines from status lines.
 */
#include "social/party/PartyMessagePanelUIItem.h"

#include "core/text/LocalisationManager.h"
#include "engine/base/Utf.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "social/party/PartyManager.h"
#include "web/cache/GameDataManager.h"

void PartyMessagePanelUIItem::UpdateMessages()
{
    Clear();
    const auto party = PartyManager::Instance()->Party();
    // Having no party counts as private here: the notice then stands alone, with no lines after
    // it.
    if (!party || !party->Config.IsPublic)
        AddStatus(LocalisationManager::Get("mainmenu.party.notif.private_party_no_rewards"));
    if (party)
        for (const auto& line : party->Messages)
            AddMessage(line);
}

void PartyMessagePanelUIItem::AddMessage(const PartyChatMessage& line)
{
    // The sender may no longer be among the players; his line is then still shown, with an empty
    // name.
    const auto* writer = PartyManager::Instance()->Party()->Players.Find(line.SenderPlayerId);
    if (line.GetChatMessageType() == PartyChatMessageType::Normal)
        AddWritten(line.ChatMessage, line.SenderPlayerId, writer ? writer->PlayerName : "");
    else
        AddStatus(line.ChatMessage);
}

// A party's line may be of any length, and stays in the field until it is sent.
void PartyMessagePanelUIItem::OnInputEndEdit(const std::string& typed)
{
    // Blank input sends nothing, and "  hi " goes out as "hi".
    if (const auto text = Trim(typed); !text.empty())
        Send(std::string(text));
}

void PartyMessagePanelUIItem::Send(const std::string& text)
{
    const PartyChatMessage line{EnumName(PartyChatMessageType::Normal), GameDataManager::PlayerId, text};
    if (!PartyManager::Instance()->SendPartyChatMessage(line))
        return;
    AddMessage(line);
    m_InputField->SetText({});
    m_InputField->Placeholder()->SetText({});
}

COMPONENT(PartyMessagePanelUIItem)
