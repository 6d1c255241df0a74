#include "menus/reminders/NotificationsPlatforms.h"

#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/scene/ComponentClass.h"

static constexpr Colour ICON_TINT{0, 0.6f, 1, 1};

void NotificationsAndroid::Initialize()
{
    Log::Info("[NotificationsAndroid] Notifications initialized");
}

void NotificationsAndroid::ScheduleNew(const TimedNotification& notification)
{
    Log::Info(
        Format("[NotificationsAndroid] Scheduling {0} notification at {1}", notification.Id, notification.FireDate));
    Device::Current().Notifications.Schedule(
        LocalNotification{.DelaySeconds = notification.FireDate.SecondsSince(DateTime::LocalNow()),
                          .Title = "Skarnfell",
                          .Message = notification.AlertBody,
                          .Ticker = notification.AlertBody,
                          .SmallIcon = "star",
                          .LargeIcon = "app_icon",
                          .Tint = ICON_TINT,
                          .HasSound = true,
                          .HasVibration = false,
                          .HasLight = true});
}

void NotificationsAndroid::ClearAll()
{
    Device::Current().Notifications.CancelAll();
    Log::Info("[NotificationsAndroid] Notifications cleared");
}

void NotificationsEditor::Initialize()
{
    Log::Info("[NotificationsEditor] Notifications initialized");
}

void NotificationsEditor::ScheduleNew(const TimedNotification& notification)
{
    Log::Info(
        Format("[NotificationsEditor] Scheduling notification {0} at {1}", notification.Id, notification.FireDate));
}

void NotificationsEditor::ClearAll()
{
    Log::Info("[NotificationsEditor] Notifications cleared");
}

COMPONENT(NotificationsAndroid)
COMPONENT(NotificationsIOS)
COMPONENT(NotificationsEditor)
