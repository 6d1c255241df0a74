#include "menus/reminders/NotificationsManager.h"

#include "core/text/CatalogueTexts.h"
#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "menus/common/PlatformProvider.h"
#include "web/login/AuthenticationManager.h"

static std::string IdOf(LocalNotificationGroup group, const std::string& id)
{
    return Format("{0}:{1}", group, id);
}

void NotificationsManager::OnCreate()
{
    MonoSingleton::OnCreate();
    AuthenticationManager::OnLoggedIn.Add(this, &NotificationsManager::Initialize);
}

void NotificationsManager::Initialize()
{
    using enum NotificationsPlatform;
    const auto own = ProviderTypeOfDevice(Editor, IOS, Android);
    if (!own)
        Log::Error("[NotificationsManager]  No notifications plafform found for:" +
                   EnumName(Device::Current().Platform));

    const auto type = own.value_or(Editor);
    m_Platform = FindProvider(Object(), &INotificationsPlatform::PlatformType, type);
    if (!m_Platform)
        return Log::Error("[NotificationsManager] Can not find a proper Notifications platform of type " +
                          EnumName(type));

    Log::Info("[NotificationsManager] Using Notifications platform " + EnumName(type));
    m_Platform->Initialize();
    ClearAllTimed();
}

void NotificationsManager::ScheduleFreeCrate(double seconds)
{
    AddNotification("generic", LocalNotificationGroup::FreeCrate,
                    LocalisationManager::Get("notifications.free_crate_ready.message"), seconds);
}

void NotificationsManager::ScheduleCrateOpening(const std::string& crateName, double seconds)
{
    AddNotification(crateName, LocalNotificationGroup::CrateOpening,
                    LocalisationManager::Get("notifications.crate_unlocked.message", CatalogueTexts::Name(crateName)),
                    seconds);
}

void NotificationsManager::RemoveCrateOpening(const std::string& crateName)
{
    m_TimedNotifications.erase(IdOf(LocalNotificationGroup::CrateOpening, crateName));
}

void NotificationsManager::AddNotification(const std::string& id, LocalNotificationGroup group, std::string message,
                                           double seconds)
{
    const TimedNotification notification{IdOf(group, id), std::move(message), DateTime::LocalNow().AddSeconds(seconds)};
    m_TimedNotifications[notification.Id] = notification;
    Log::Info(Format("[NotificationsManager] Adding Notification {0} scheduled at {1}", notification.Id,
                     notification.FireDate));
}

void NotificationsManager::OnPause(bool isPaused)
{
    MonoSingleton::OnPause(isPaused);
    isPaused ? ScheduleAllPending() : ClearAllTimed();
}

void NotificationsManager::ScheduleAllPending()
{
    if (!m_Platform)
        return;

    const auto now = DateTime::LocalNow();
    std::erase_if(m_TimedNotifications, [&](const auto& each) { return each.second.FireDate <= now; });
    for (const auto& [id, notification] : m_TimedNotifications)
        m_Platform->ScheduleNew(notification);
}

void NotificationsManager::ClearAllTimed() const
{
    if (m_Platform)
        m_Platform->ClearAll();
}

void NotificationsManager::LogNotifications() const
{
    for (const auto& [id, notification] : m_TimedNotifications)
        Log::Info(Format("{0} will fire in {1}", id, notification.FireDate));
}

COMPONENT(NotificationsManager)
