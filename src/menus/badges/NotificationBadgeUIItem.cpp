#include "menus/badges/NotificationBadgeUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/Label.h"
#include "menus/badges/NotificationBadgeController.h"
#include "social/chat/ChatManager.h"
#include "ui/views/UIView.h"

static constexpr float SECONDS_BETWEEN_CHECKS = 1;
static constexpr int32_t HIGHEST_COUNT = 99; // that fits in

void NotificationBadgeUIItem::Setup(std::string id, UITag tag)
{
    BadgeId = std::move(id);
    m_TargetTag = tag;
}

void NotificationBadgeUIItem::SetToManual()
{
    m_AutoUpdate = UpdateType::Manual;
    StatusCheck(true);
}

bool NotificationBadgeUIItem::HasBadge(bool checkOnly)
{
    const auto controller = NotificationBadgeController::Instance();
    return controller && controller->ActivationCheck(*this, checkOnly);
}

int32_t NotificationBadgeUIItem::CountMessages() const
{
    const auto chat = BadgeId.empty() && HasTag(UITag::Friends) ? ChatManager::Instance() : nullptr;
    return chat ? chat->CountPendingMessages() : 0;
}

void NotificationBadgeUIItem::StatusCheck(bool checkOnly)
{
    const auto count = CountMessages();
    m_Count->SetText(std::to_string(std::min(count, HIGHEST_COUNT)));
    m_Count->Object().Parent()->SetActive(count > 0);
    HasBadge(checkOnly) || count > 0 ? Activate() : Deactivate();
}

void NotificationBadgeUIItem::Activate()
{
    m_BadgeIndicator->SetActive(true);
}

void NotificationBadgeUIItem::Deactivate()
{
    m_BadgeIndicator->SetActive(false);
}

bool NotificationBadgeUIItem::HasTag(UITag tag) const
{
    const auto view = m_TargetTag == UITag::None ? Object().GetAbove<UIView>() : nullptr;
    return view ? view->Tags().contains(tag) : tag == m_TargetTag;
}

void NotificationBadgeUIItem::OnToggled(bool isOn)
{
    if (isOn)
        StatusCheck(false);
}

void NotificationBadgeUIItem::OnEnable()
{
    Component::OnEnable();
    if (m_AutoUpdate != UpdateType::Manual)
        StatusCheck(false);
}

void NotificationBadgeUIItem::OnUpdate()
{
    Component::OnUpdate();
    if (m_AutoUpdate == UpdateType::None)
        return;

    m_TimeTilUpdate -= Time::Delta;
    if (m_TimeTilUpdate > 0)
        return;

    m_TimeTilUpdate = SECONDS_BETWEEN_CHECKS;
    if (m_AutoUpdate != UpdateType::ActivateOnly)
        StatusCheck(m_AutoUpdate == UpdateType::Manual);
    else if (HasBadge(false))
        Activate();
}

COMPONENT(NotificationBadgeUIItem)
