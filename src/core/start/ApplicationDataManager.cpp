#include "core/start/ApplicationDataManager.h"

#include "core/settings/PlayerPrefsUtil.h"
#include "core/settings/Settings.h"
#include "core/text/LocalisationManager.h"
#include "core/util/ExtensionsCollection.h"
#include "engine/device/Device.h"
#include "engine/render/Graphics.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Scenes.h"
#include "web/login/AuthenticationManager.h"

static const std::map<SystemLanguage, std::string> LOCALES = {{SystemLanguage::Chinese, "locale_cn"},
                                                              {SystemLanguage::ChineseSimplified, "locale_cn"},
                                                              {SystemLanguage::ChineseTraditional, "locale_zh"},
                                                              {SystemLanguage::Portuguese, "locale_po"},
                                                              {SystemLanguage::Spanish, "locale_es"}};

std::string ApplicationDataManager::GetSystemLanguage()
{
    return ExtensionsCollection::GetValueOrDefault(LOCALES, Device::Current().Language, "locale_en");
}

void ApplicationDataManager::OnStart()
{
    Component::OnStart();
    try
    {
        Prepare();
    }
    catch (const std::exception& error)
    {
        return m_FatalError.Show(error.what(), StackTrace::OfThrow(error).ToText());
    }
    StartTask(HandOver());
}

void ApplicationDataManager::Prepare()
{
    auto& device = Device::Current();
    if (device.IsPhone())
        Graphics::KeepsScreenAwake = true;

    const auto chosen = PlayerPrefsUtil::GetString(LocalisationManager::LOCALE_KEY);
    LocalisationManager::Instance()->Load(LocalisationManager::IsValidLocale(chosen) ? chosen : GetSystemLanguage());

    Scenes::Load("UISplash");
    Scenes::Load("UIGlobal");

    const auto& pushId = Settings::Deployment()->PushApplicationId;
    if (pushId.empty())
        return;
    device.Push.Start(pushId);
    device.Push.OnOpened.Add(HandleNotificationOpened);
}

void ApplicationDataManager::HandleNotificationOpened(const std::string&)
{
    Log::Info("A push notification was opened");
}

Task ApplicationDataManager::HandOver()
{
    co_await NextFrame(); // by then the scenes run, whose popups the login needs
    AuthenticationManager::Instance()->Initialize();
    Object().Destroy();
}

void ApplicationDataManager::OnGUI()
{
    Component::OnGUI();
    m_FatalError.Draw();
}

COMPONENT(ApplicationDataManager)
