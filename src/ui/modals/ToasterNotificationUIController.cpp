#include "ui/modals/ToasterNotificationUIController.h"

#include "core/flow/GameManager.h"
#include "engine/scene/ComponentClass.h"

static constexpr float SLIDE_OUT_SECONDS = 1;
static constexpr std::size_t MOST_WAITING = 30; // other players can cause any number

void ToasterNotificationUIController::ShowNotification(NotificationData notification)
{
    if (m_NotificationQueue.size() >= MOST_WAITING)
        m_NotificationQueue.pop_front();
    if (m_CurrentNote || !GameManager::IsMenu())
        return m_NotificationQueue.push_back(std::move(notification));
    m_CurrentNote = m_ToastTemplate->Instantiate(&Object())->Get<ToastNotificationUIItem>();
    m_CurrentNote->Setup(notification);
}

void ToasterNotificationUIController::OnNoteDismissed()
{
    std::exchange(m_CurrentNote, {})->Object().DestroyAfter(SLIDE_OUT_SECONDS);
    if (m_NotificationQueue.empty())
        return;
    auto next = std::move(m_NotificationQueue.front());
    m_NotificationQueue.pop_front(); // first, since one that shows for no time asks for the next at once
    ShowNotification(std::move(next));
}

COMPONENT(ToasterNotificationUIController)
