/*
 * Checks the name and terms of a new clan and asks the clan manager to create it. The fields start
 * afresh whenever the form is enabled. A progress window covers the wait, and the manager's event
 * closes it and reports an error if there is one.
 */
#include "social/clans/screens/ClanCreatorUIItem.h"

#include "core/settings/Settings.h"
#include "core/text/LocalisationManager.h"
#include "engine/base/Regex.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "social/clans/ClanManager.h"
#include "social/clans/screens/ClanTermsUIItem.h"
#include "ui/modals/PopupModalUIViewController.h"
#include "ui/modals/ProgressModalUIViewController.h"

void ClanCreatorUIItem::OnCreate()
{
    Component::OnCreate();
    if (!ClanManager::IsInitialized())
        return;

    ClanManager::Instance()->ClanCreatedEvent.Add(this, &ClanCreatorUIItem::OnClanCreated);
}

void ClanCreatorUIItem::OnEnable()
{
    Component::OnEnable();
    m_Requirement->SetText(LocalisationManager::Get("mainmenu.clans.create.requirement", ClanManager::FOUNDING_LEVEL));
    m_NameField->SetText({});
    m_Terms->Show({}, m_InitialMedalLimit, ClanInviteType::Open);
}

void ClanCreatorUIItem::OnCreateClan()
{
    // Read from the field itself, so a typed number counts too. Text that is no number ends the
    // attempt with just a warning in the log.
    const auto medals = m_Terms->ReadMedals();
    if (!medals)
        return;
    if (!Regex(Settings::Global()->NameRegex).Matches(m_NameField->Text()))
        return PopupModalUIViewController::Instance()->ShowMessage(
            LocalisationManager::Get("mainmenu.clans.create.invalid_name"));
    if (!m_Terms->CheckMotto())
        return;

    // Opened only once every check has passed: here it is OnClanCreated that closes it, and that
    // runs only when the manager answers.
    ProgressModalUIViewController::Instance()->Open(LocalisationManager::Get("mainmenu.clans.create.progress"));
    ClanManager::Instance()->CreateClan(m_NameField->Text(), m_Terms->Motto(), *medals, m_Terms->InviteType());
}

// An empty error means success, which needs no message here.
void ClanCreatorUIItem::OnClanCreated(const std::string& error, const std::shared_ptr<Clan>&)
{
    ProgressModalUIViewController::Instance()->Close();
    if (!error.empty())
        PopupModalUIViewController::Instance()->ShowMessage(
            LocalisationManager::Get("mainmenu.clans.create.error", error));
}

COMPONENT(ClanCreatorUIItem)
