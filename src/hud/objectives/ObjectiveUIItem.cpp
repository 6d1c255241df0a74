#include "hud/objectives/ObjectiveUIItem.h"

#include "avatar/players/LocalAvatar.h"
#include "core/flow/GameManager.h"
#include "core/text/LocalisationManager.h"
#include "core/util/ExtensionsTransform.h"
#include "core/util/Spatial.h"
#include "engine/animation/Animator.h"
#include "engine/render/Screen.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Rect.h"
#include "engine/world/Camera.h"

static constexpr float CIRCLE_RADIUS = 0.45f; ///< in heights of the screen
static constexpr float DISTANCE_UPDATE_INTERVAL_SEC = 0.15f;
static constexpr float MIN_DISTANCE = 8; ///< metres; a shorter one isn't told

void ObjectiveUIItem::SetObjective(ObjectiveMarkerType type, Asset<Texture> icon, Ref<SceneObject> target,
                                   const glm::vec3& offset)
{
    MarkerType = type;
    m_FollowTransform = target;
    m_Offset = offset;
    m_IconImage->SetPicture(std::move(icon));
    m_Colours.Show(type);
}

void ObjectiveUIItem::Flash() const
{
    if (m_Animator)
        m_Animator->Set("Flash", true);
}

void ObjectiveUIItem::OnLateUpdate()
{
    Component::OnLateUpdate();
    const auto camera = Camera::Main();
    if (!m_FollowTransform || !camera)
        return;

    const glm::vec2 centre = Screen::Size * 0.5f;
    const float radius = CIRCLE_RADIUS * Screen::Size.y;
    const bool isInFront =
        ExtensionsTransform::GetFrontBack(camera->Object(), *m_FollowTransform, m_Offset) == FrontBack::Front;
    const glm::vec2 way = isInFront
                              ? glm::vec2(camera->WorldToScreenPoint(m_FollowTransform->Position() + m_Offset)) - centre
                              : DirectionBehind(*camera) * radius;
    const bool isOnScreen = isInFront && glm::length(way) <= radius;

    Rect::Of(Object()).MoveToScreen(centre + Spatial::ClampLength(way, radius));
    m_DirectionArrow->SetLocalAngles({0, 0, glm::degrees(std::atan2(-way.x, way.y))});
    m_DirectionArrow->SetActive(!isOnScreen);
    UpdateDistance();
    m_DistanceLine->SetActive(isOnScreen && Distance >= MIN_DISTANCE);
}

glm::vec2 ObjectiveUIItem::DirectionBehind(const Camera& camera) const
{
    const auto& eye = camera.Object();
    const auto way = Spatial::Normalized(Spatial::Flat(m_FollowTransform->Position() + m_Offset - eye.Position()));
    const float angle = glm::radians(90.0f) * (1 - glm::dot(eye.Forward(), way)); // from the top
    const bool isRight = ExtensionsTransform::GetLeftRight(eye, *m_FollowTransform) == LeftRight::Right;
    return {isRight ? std::sin(angle) : -std::sin(angle), std::cos(angle)};
}

void ObjectiveUIItem::UpdateDistance()
{
    m_LastDistanceUpdate += Time::Delta;
    if (m_LastDistanceUpdate < DISTANCE_UPDATE_INTERVAL_SEC)
        return;
    m_LastDistanceUpdate = 0;
    const auto me = GameManager::GameState()->MyAvatar;
    if (!me)
        return;
    Distance = glm::distance(m_FollowTransform->Position(), me->Body->Position());
    m_DistanceText->SetText(LocalisationManager::Get("global.distance.m", static_cast<int>(Distance)));
}

COMPONENT(ObjectiveUIItem)
