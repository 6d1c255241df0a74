/*
 * Takes one toast from Setup to its dismissal. Setup fills it, slides it in and starts the
 * countdown; that, a tap or a long enough drag ends it through Dismiss, which also tells the
 * controller to go on to the next. m_Dismissed bars later taps and drags, since the controller
 * gives up its reference at the first dismissal and must not be told twice.
 */
#include "ui/modals/ToastNotificationUIItem.h"

#include "engine/animation/Animator.h"
#include "engine/render/Screen.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "menus/settings/SettingsOverlayUIViewController.h"
#include "ui/modals/ToasterNotificationUIController.h"
#include "ui/views/UIView.h"

#include <glm/geometric.hpp>

static constexpr float DISMISS_THRESHOLD = 50; ///< in pixels
static constexpr float LOWEST_EDGE = 160;      ///< units from the upper edge of the screen that no toast reaches

static Asset<Texture> FindIcon(const std::string& name)
{
    static const std::string FOLDER = "UI/Notifications/";
    const auto icon = Resources::Load<Texture>(FOLDER + name);
    return icon ? icon : Resources::Load<Texture>(FOLDER + "empty");
}

/// Whether a dialog lies over the menus and reaches up to where toasts rest.
static bool HasDialog(const SceneObject& toast)
{
    const auto ground = Canvas::FindAt({1, 1}); // the darkened screen around it
    // Halfway across and, with a height of 1080 and a scale of 1.5, at 1080 - 160 * 1.5 = 840, as
    // y counts from below.
    const auto top = Canvas::FindAt({Screen::Size.x / 2, Screen::Size.y - LOWEST_EDGE * Canvas::Scale()});
    const auto view = top && top != ground ? top->Object().GetAbove<UIView>() : nullptr;
    const int order = view && view->IsViewEnabled() ? view->Object().GetAbove<Canvas>()->Order() : 0;
    // Without an open view the order is 0, which counts as no dialog; nor does one at or above the
    // toast's own canvas.
    return order > 0 && order < toast.GetAbove<Canvas>()->Order();
}

void ToastNotificationUIItem::Setup(const NotificationData& notification)
{
    m_TitleText->SetText(notification.Title);
    m_BodyText->SetText(notification.Body);
    m_Icon->SetPicture(FindIcon(notification.Image));
    m_OnActivate = notification.OnActivate;
    m_OnDismiss = notification.OnDismiss;
    // The count includes this toast, so it takes more than 1 to mean that an earlier one is still
    // sliding out.
    m_ToasterAnimation->Set("Follows", Object().Parent()->Children().size() > 1);
    m_ToasterAnimation->Set("HasDialog", HasDialog(Object()));
    m_ToasterAnimation->Set("Open", true);
    // Last, since a time of 0 dismisses the toast at once, and Open must not be set to true after
    // that.
    StartTask(Countdown(notification.DisplayTime));
}

void ToastNotificationUIItem::OnUpdate()
{
    Component::OnUpdate();
    m_ToasterAnimation->Set("HasDialog", HasDialog(Object()));
}

Task ToastNotificationUIItem::Countdown(float seconds)
{
    if (seconds > 0)
        co_await Seconds(seconds);
    DismissUnread();
}

void ToastNotificationUIItem::Dismiss()
{
    m_Dismissed = true;
    // Ends the countdown too, else a tapped toast would later be reported as unread.
    StopAllTasks();
    m_ToasterAnimation->Set("Open", false);
    ToasterNotificationUIController::Instance()->OnNoteDismissed();
}

void ToastNotificationUIItem::DismissUnread()
{
    Dismiss();
    if (m_OnDismiss)
        m_OnDismiss();
}

void ToastNotificationUIItem::OnClicked()
{
    if (m_Dismissed)
        return;
    if (m_OnActivate)
    {
        m_OnActivate();
        if (const auto settings = SettingsOverlayUIViewController::Instance(); settings && settings->IsShown())
            settings->Close(); // or they would hide where the tap leads
    }
    Dismiss();
}

void ToastNotificationUIItem::OnDrag(glm::vec2 way)
{
    // In the order of DismissDirection, whose value is the index. For Left, two moves of (-30, 5)
    // add 30 each, and 60 passes the threshold of 50; moving back subtracts.
    static constexpr glm::vec2 DIRECTIONS[] = {{0, 1}, {0, -1}, {-1, 0}, {1, 0}};
    if (m_Dismissed)
        return;
    m_CurrentDrag += glm::dot(way, DIRECTIONS[static_cast<std::size_t>(m_DismissDirection)]);
    if (m_CurrentDrag > DISMISS_THRESHOLD)
        DismissUnread();
}

COMPONENT(ToastNotificationUIItem)
