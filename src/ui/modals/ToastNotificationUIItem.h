#pragma once

#include "engine/base/Enumeration.h"
#include "engine/scene/Component.h"

#include <functional>
#include <glm/vec2.hpp>

class Animator;
class Image;
class Label;

/// What a toast tells.
struct NotificationData
{
    std::string Title;
    std::string Body;
    std::string Image;                 ///< the name of an icon; without one, the usual icon shows
    std::function<void()> OnActivate;  ///< the player tapped it
    std::function<void()> OnDismiss;   ///< he swiped it off, or let its time pass
    float DisplayTime = 3;             ///< in seconds
    std::function<bool()> IsStillTrue; ///< asked when its turn comes; without it, it is
};

/// Where a toast is swiped to when the player doesn't want it.
enum class DismissDirection
{
    Up,
    Down,
    Left,
    Right
};
ENUMERATION(DismissDirection, Up, Down, Left, Right)

/// A toast: a short notice that slides in, and goes away by itself, by a tap or by a swipe.
class ToastNotificationUIItem : public Component
{
public:
    /// Shows a notice for its time.
    void Setup(const NotificationData& notification);

    DESCRIBE_AFTER(Component, ToastNotificationUIItem, m_TitleText, m_BodyText, m_Icon, m_ToasterAnimation,
                   m_DismissDirection, OnClicked, OnDrag)

private:
    void OnUpdate() override;
    Task Countdown(float seconds);

    /// Lets it slide out, and the next one in; unread, its sender hears of that.
    void Dismiss();
    void DismissUnread();

    void OnClicked();
    void OnDrag(glm::vec2 way);

    Ref<Label> m_TitleText;
    Ref<Label> m_BodyText;
    Ref<Image> m_Icon;
    Ref<Animator> m_ToasterAnimation; ///< its parameter `Open` slides it in and out; with `Follows` it waits first,
                                      ///< and with `HasDialog` it keeps clear of that
    DismissDirection m_DismissDirection{};

    std::function<void()> m_OnActivate;
    std::function<void()> m_OnDismiss;
    float m_CurrentDrag = 0; ///< how far it has been swiped, in pixels
    bool m_Dismissed = false;
};
