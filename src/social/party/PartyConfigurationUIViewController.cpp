#include "social/party/PartyConfigurationUIViewController.h"

#include "engine/scene/ComponentClass.h"
#include "social/party/PartyChoiceUIItem.h"
#include "social/party/PartyManager.h"

void PartyConfigurationUIViewController::OnOpenStart()
{
    BaseUIViewController::OnOpenStart();
    if (const auto party = PartyManager::Instance()->Party())
        m_Choice->Show(party->Config);
}

void PartyConfigurationUIViewController::OnConfigDone()
{
    if (const auto party = PartyManager::Instance()->Party())
        PartyManager::Instance()->SendPartyConfig(m_Choice->Chosen(party->Config.Region));
    Close();
}

COMPONENT(PartyConfigurationUIViewController)
