/*
 * Fills the choice with the party's settings when the view opens, and on confirmation hands what
 * was chosen to PartyManager, which publishes it only if the player is the host.
 */
#include "social/party/PartyConfigurationUIViewController.h"

#include "engine/scene/ComponentClass.h"
#include "social/party/PartyChoiceUIItem.h"
#include "social/party/PartyManager.h"
#include "web/cache/GameDataManager.h"

void PartyConfigurationUIViewController::OnOpenStart()
{
    BaseUIViewController::OnOpenStart();
    const auto party = PartyManager::Instance()->Party();
    if (!party)
        return;
    if (!GameDataManager::Maps.Contains(party->Config.MapId))
        Log::Warning(Format("Unknown map: {0}", party->Config.MapId));
    m_Choice->Show(party->Config);
}

void PartyConfigurationUIViewController::OnConfigDone()
{
    // The party is fetched anew, since it may have ended while the view was open.
    if (const auto party = PartyManager::Instance()->Party())
        PartyManager::Instance()->SendPartyConfig(m_Choice->Chosen(party->Config.Region));
    Close();
}

COMPONENT(PartyConfigurationUIViewController)
