#include "hud/objectives/ObjectiveStatusUIItem.h"

#include "avatar/players/LocalAvatar.h"
#include "core/flow/GameManager.h"
#include "core/util/ExtensionsTransform.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Rect.h"
#include "engine/world/Camera.h"

static constexpr float DISTANCE_UPDATE_INTERVAL_SEC = 0.15f;
static constexpr float MIN_DISTANCE = 15; ///< metres; the panel shows to a player who is nearer

void ObjectiveStatusUIItem::Setup(const std::string& title, Asset<Texture> icon, ObjectiveMarkerType type,
                                  const std::string& message)
{
    MarkerType = type;
    m_Title->SetText(title);
    m_Message->SetText(message);
    m_Icon->SetPicture(std::move(icon));
    ShowProgress(0, false);
    m_Progress->SetActive(false);
    m_Message->Object().SetActive(true);
    SetColor(type);
}

void ObjectiveStatusUIItem::SetFollowTransform(Ref<SceneObject> target, const glm::vec3& offset)
{
    m_FollowTransform = target;
    m_Offset = offset;
}

void ObjectiveStatusUIItem::SetProgress(float secondsLeft, float seconds, bool proceed)
{
    m_Progress->SetActive(true);
    m_Message->Object().SetActive(false);
    m_MaxProgress = seconds;
    m_EndTime = Time::Now + secondsLeft;
    ShowProgress(secondsLeft, proceed);
}

void ObjectiveStatusUIItem::SetVisible(bool isVisible) const
{
    m_Panel->SetActive(isVisible);
}

void ObjectiveStatusUIItem::OnLateUpdate()
{
    Component::OnLateUpdate();
    Follow();
    if (m_ShowProgress)
        ShowProgress(static_cast<float>(m_EndTime - Time::Now), Time::Now < m_EndTime);
}

void ObjectiveStatusUIItem::Follow()
{
    const auto camera = Camera::Main();
    if (!m_FollowTransform || !camera)
        return;
    if (ExtensionsTransform::GetFrontBack(camera->Object(), *m_FollowTransform) != FrontBack::Front)
        return SetVisible(false);

    const auto place = m_FollowTransform->Position();
    Rect::Of(Object()).MoveToScreen(camera->WorldToScreenPoint(place + m_Offset));
    m_LastDistanceUpdate += Time::Delta;
    if (m_LastDistanceUpdate < DISTANCE_UPDATE_INTERVAL_SEC)
        return;
    m_LastDistanceUpdate = 0;
    const auto me = GameManager::GameState()->MyAvatar;
    SetVisible(me && glm::distance(place, me->Body->Position()) < MIN_DISTANCE);
}

void ObjectiveStatusUIItem::ShowProgress(float secondsLeft, bool proceed)
{
    m_ShowProgress = proceed;
    m_ProgressAnimation->SetActive(proceed);
    m_ProgressBar->SetFill(m_MaxProgress > 0 ? 1 - secondsLeft / m_MaxProgress : 1);
}

COMPONENT(ObjectiveStatusUIItem)
