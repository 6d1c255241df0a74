#pragma once

#include "menus/reminders/INotificationsPlatform.h"

/// Lets the phone's scheduler show the reminders.
class NotificationsAndroid : public INotificationsPlatform
{
public:
    NotificationsPlatform PlatformType() const override { return NotificationsPlatform::Android; }
    void Initialize() override;
    void ScheduleNew(const TimedNotification& notification) override;
    void ClearAll() override;

    DESCRIBE_AFTER(INotificationsPlatform, NotificationsAndroid)
};

/// Shows no reminders.
class NotificationsIOS : public INotificationsPlatform
{
public:
    NotificationsPlatform PlatformType() const override { return NotificationsPlatform::IOS; }
    void Initialize() override {}
    void ScheduleNew(const TimedNotification&) override {}
    void ClearAll() override {}

    DESCRIBE_AFTER(INotificationsPlatform, NotificationsIOS)
};

/// Logs what a phone would be asked for.
class NotificationsEditor : public INotificationsPlatform
{
public:
    NotificationsPlatform PlatformType() const override { return NotificationsPlatform::Editor; }
    void Initialize() override;
    void ScheduleNew(const TimedNotification& notification) override;
    void ClearAll() override;

    DESCRIBE_AFTER(INotificationsPlatform, NotificationsEditor)
};
