#pragma once

#include "core/util/MonoSingleton.h"
#include "engine/scene/Template.h"
#include "ui/modals/ToastNotificationUIItem.h"

#include <deque>

/// Shows notices over the menus, one toast at a time and in their order; during a search and a match they wait.
class ToasterNotificationUIController : public MonoSingleton<ToasterNotificationUIController>
{
public:
    /// Shows a notice, now or as soon as it can, unless it is no longer true then: `ShowNotification({title, text})`.
    void ShowNotification(NotificationData notification);

    /// Takes note that the toast on the screen goes away.
    void OnNoteDismissed();

    DESCRIBE_AFTER(MonoSingleton, ToasterNotificationUIController, m_ToastTemplate)

private:
    void OnUpdate() override;
    void ShowNext();

    Asset<Template> m_ToastTemplate;
    std::deque<NotificationData> m_NotificationQueue;
    Ref<ToastNotificationUIItem> m_CurrentNote;
};
