#include "menus/settings/LanguageUIItem.h"

#include "core/settings/PlayerPrefsUtil.h"
#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "menus/settings/LanguageUIViewController.h"
#include "menus/settings/SettingsOverlayUIViewController.h"

void LanguageUIItem::Setup(std::string locale)
{
    m_Locale = std::move(locale);
    m_ImageFlag->SetPicture(LocalisationManager::Instance()->GetFlagSprite(m_Locale));
    m_Text->SetText(LocalisationManager::Get("global.language." + m_Locale)); // reads the same in all languages
}

void LanguageUIItem::SetActive(bool isCurrent)
{
    m_ImageEnabled->SetActive(isCurrent);
    m_ImageDisabled->SetActive(!isCurrent);
}

void LanguageUIItem::OnButtonClicked()
{
    LocalisationManager::Instance()->Load(m_Locale);
    PlayerPrefsUtil::SetString(LocalisationManager::LOCALE_KEY, m_Locale);
    SettingsOverlayUIViewController::Instance()->LocalizationChanged();
    LanguageUIViewController::Instance()->Close();
}

COMPONENT(LanguageUIItem)
