#include "ui/modals/ToasterNotificationUIController.h"

#include "core/flow/GameManager.h"
#include "engine/scene/ComponentClass.h"
#include "ui/modals/ScreenFaderUIViewController.h"

static constexpr float SLIDE_OUT_SECONDS = 1;
static constexpr std::size_t MOST_WAITING = 30; // other players can cause any number

void ToasterNotificationUIController::ShowNotification(NotificationData notification)
{
    if (m_NotificationQueue.size() >= MOST_WAITING)
        m_NotificationQueue.pop_front();
    m_NotificationQueue.push_back(std::move(notification));
    ShowNext();
}

/// Whether the player is in the menus and can see them, which take a while to load.
static bool IsMenuSeen()
{
    const auto game = GameManager::Instance();
    return GameManager::IsMenu() && !(game && game->IsLoadingLevel()) &&
           !ScreenFaderUIViewController::Instance()->IsDarkening();
}

void ToasterNotificationUIController::ShowNext()
{
    while (!m_CurrentNote && !m_NotificationQueue.empty() && IsMenuSeen())
    {
        const auto next = std::move(m_NotificationQueue.front());
        m_NotificationQueue.pop_front(); // first, since one that shows for no time asks for the next at once
        if (next.IsStillTrue && !next.IsStillTrue())
            continue;
        m_CurrentNote = m_ToastTemplate->Instantiate(&Object())->Get<ToastNotificationUIItem>();
        m_CurrentNote->Setup(next);
    }
}

void ToasterNotificationUIController::OnUpdate()
{
    MonoSingleton::OnUpdate();
    ShowNext();
}

void ToasterNotificationUIController::OnNoteDismissed()
{
    std::exchange(m_CurrentNote, {})->Object().DestroyAfter(SLIDE_OUT_SECONDS);
    ShowNext();
}

COMPONENT(ToasterNotificationUIController)
