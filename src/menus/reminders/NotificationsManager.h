#pragma once

#include "core/util/MonoSingleton.h"
#include "menus/reminders/INotificationsPlatform.h"

#include <map>

/// Reminds the player of his crates while the game is in the background. The device has the reminders only for as long.
class NotificationsManager : public MonoSingleton<NotificationsManager>
{
public:
    /// Chooses the provider for this device among the components beside it. A login does that.
    void Initialize();

    /// Reminds of the daily crate, or of one that is being unlocked, in so many seconds.
    void ScheduleFreeCrate(double seconds);
    void ScheduleCrateOpening(const std::string& crateName, double seconds);

    /// Forgets the reminder of a crate that was opened before its time.
    void RemoveCrateOpening(const std::string& crateName);

    /// Adds a reminder, in place of any that has the same id and group.
    void AddNotification(const std::string& id, LocalNotificationGroup group, std::string message, double seconds);

    /// Hands the reminders to the device, and forgets those whose time has passed.
    void ScheduleAllPending();

    /// Takes all reminders back from the device.
    void ClearAllTimed() const;

    /// Logs all reminders.
    void LogNotifications() const;

    DESCRIBE_AFTER(MonoSingleton, NotificationsManager)

private:
    void OnCreate() override;
    void OnPause(bool isPaused) override;

    std::map<std::string, TimedNotification> m_TimedNotifications; ///< by id
    Ref<INotificationsPlatform> m_Platform;                        ///< empty while the service is off
};
