#include "menus/settings/LanguageUIViewController.h"

#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "menus/settings/LanguageUIItem.h"

void LanguageUIViewController::OnOpenStart()
{
    BaseUIViewController::OnOpenStart();
    if (m_Items.empty())
        for (const auto locale : LocalisationManager::Languages)
        {
            m_Items.push_back(m_ItemTemplate->Instantiate(m_Container)->Get<LanguageUIItem>());
            m_Items.back()->Setup(std::string(locale));
        }

    for (const auto& item : m_Items)
        item->SetActive(item->Locale() == LocalisationManager::CurrentLocale());
}

COMPONENT(LanguageUIViewController)
