#pragma once

#include "engine/base/DateTime.h"
#include "engine/scene/Component.h"

/// What the player is reminded of.
enum class LocalNotificationGroup
{
    CrateOpening,
    FreeCrate
};
ENUMERATION(LocalNotificationGroup, CrateOpening, FreeCrate)

/// The kinds of devices that show reminders.
enum class NotificationsPlatform
{
    Editor,
    IOS,
    Android
};
ENUMERATION(NotificationsPlatform, Editor, IOS, Android)

/// A reminder.
struct TimedNotification
{
    std::string Id;
    std::string AlertBody; ///< what the player reads
    DateTime FireDate;     ///< in local time
};

/// Hands reminders to one kind of device.
class INotificationsPlatform : public Component
{
public:
    /// The kind of device.
    virtual NotificationsPlatform PlatformType() const = 0;

    /// Gets ready for reminders.
    virtual void Initialize() = 0;

    /// Lets the device show a reminder at its time.
    virtual void ScheduleNew(const TimedNotification& notification) = 0;

    /// Takes all reminders back from the device.
    virtual void ClearAll() = 0;

    DESCRIBE_AFTER(Component, INotificationsPlatform)
};
