#include "profile/account/ChooseNameUIViewController.h"

#include "core/settings/Settings.h"
#include "core/text/LocalisationManager.h"
#include "economy/common/Notices.h"
#include "engine/base/Regex.h"
#include "engine/base/Utf.h"
#include "engine/device/Device.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "menus/common/WhileAlive.h"
#include "menus/dock/MainMenuUIVIewController.h"
#include "profile/account/Renaming.h"
#include "profile/pictures/ProfileIconManager.h"
#include "profile/pictures/ProfileIconUploader.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebRequestError.h"
#include "web/records/SharedRules.h"

using Self = ChooseNameUIViewController;

static constexpr std::size_t MIN_NAME_LENGTH = 3; ///< only for the hint: the pattern for names says what is allowed

/// The key of what is wrong with a name that the pattern refuses.
static std::string_view HintFor(const std::string& name)
{
    if (CountCharacters(name) < MIN_NAME_LENGTH)
        return "window.choose_name.hint.short_name";
    if (CountCharacters(name) > SharedRules::MAX_NAME_LENGTH)
        return "window.choose_name.hint.long_name";
    return "window.choose_name.hint.invalid_chars";
}

void ChooseNameUIViewController::OnOpenStart()
{
    BaseUIViewController::OnOpenStart();
    ProfileIconManager::Instance()->GetProfileIcon(GameDataManager::PlayerId, m_ProfileIconTexture);
    m_InputField->SetText(GameDataManager::PlayerName());
    OnInputChanged(GameDataManager::PlayerName());
}

void ChooseNameUIViewController::OnCloseFinish()
{
    if (const auto home = MainMenuUIVIewController::Instance(); home && home->IsViewEnabled())
        home->GetFirstSelectable(); // a gamepad goes on from there
}

void ChooseNameUIViewController::OnInputChanged(const std::string& name)
{
    m_IsValid = !name.empty() && Regex(Settings::Global()->NameRegex).Matches(name);
    m_HintText->SetText(m_IsValid ? "" : LocalisationManager::Get(HintFor(name)));
    m_HintText->Object().SetActive(!m_IsValid);
    m_OkButton->SetInteractable(m_IsValid);
}

void ChooseNameUIViewController::OnOkButtonPress()
{
    if (!m_IsValid)
        return;
    if (m_InputField->Text() != GameDataManager::PlayerName())
        return Renaming::Send(m_InputField->Text(), WhileAlive(this, &Self::OnRenamed),
                              WhileAlive(this, &Self::OnRefused));

    Device::Current().Storage.SetText("HasSetName", "true");
    Close();
}

void ChooseNameUIViewController::OnRefused(const WebRequestError& error)
{
    if (error.HttpStatusCode >= HttpStatusCode::InternalServerError) // which says nothing of the name
        return Notices::Popup(error.Explain());

    m_HintText->SetText(error.Explain(LocalisationManager::Get("window.choose_name.hint.name_taken")));
    m_HintText->Object().SetActive(true);
}

void ChooseNameUIViewController::OnChooseNewProfileIcon()
{
    ProfileIconUploader::ChooseProfileIcon();
}

COMPONENT(ChooseNameUIViewController)
