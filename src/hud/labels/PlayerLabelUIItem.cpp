#include "hud/labels/PlayerLabelUIItem.h"

#include "combat/bullets/Targets.h"
#include "core/util/ExtensionsTransform.h"
#include "core/util/MathUtil.h"
#include "core/util/Spatial.h"
#include "engine/physics/Physics.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "engine/ui/Label.h"
#include "engine/ui/Rect.h"
#include "engine/world/Camera.h"
#include "hud/health/HealthBarUIItem.h"

static constexpr float LINE_OF_SIGHT_CHECK_INTERVAL_SEC = 0.05f;

void PlayerLabelUIItem::SetPlayerLabel(const std::string& text, Ref<SceneObject> target, float lineOfSightRange)
{
    m_UIText->SetText(text);
    m_Target = target;
    m_LineOfSightRange = lineOfSightRange;
    m_LastLineOfSightCheck = 0;
    m_IsFollowing = m_IsVisible = m_IsInLineOfSight = false;
    m_IsTextLabelEnabled = true;
    m_IsHealthBarEnabled = m_IsTeamIconEnabled = m_ForcedVisibleLabel = false;
    RefreshActivation();
}

void PlayerLabelUIItem::SetFollowing(bool isFollowing)
{
    m_IsFollowing = isFollowing;
    if (!isFollowing)
        SetVisible(false);
}

void PlayerLabelUIItem::SetVisible(bool isVisible)
{
    if (std::exchange(m_IsVisible, isVisible) != isVisible)
        RefreshActivation();
}

void PlayerLabelUIItem::UpdateHealth(int32_t health, int32_t maxHealth) const
{
    if (m_IsHealthBarEnabled)
        m_HealthBar->SetProgress(static_cast<float>(health), static_cast<float>(maxHealth));
}

void PlayerLabelUIItem::OnLateUpdate()
{
    Component::OnLateUpdate();
    const auto camera = Camera::Main();
    if (!m_IsFollowing || !m_Target || !camera)
        return;
    m_LastLineOfSightCheck += Time::Delta;
    if (!m_ForcedVisibleLabel && ExtensionsTransform::GetFrontBack(camera->Object(), *m_Target) != FrontBack::Front)
        return SetVisible(false);

    const auto eye = camera->Object().Position();
    const auto place = m_Target->Position();
    const float distance = glm::distance(eye, place);
    const float lift = MathUtil::Remap(distance, m_MinDistOffset, m_LineOfSightRange, m_MinYOffset, m_MaxYOffset);
    const float scale = MathUtil::Remap(distance, m_LineOfSightRange, m_MinDistOffset, m_MinScale, m_MaxScale);
    Rect::Of(Object()).MoveToScreen(camera->WorldToScreenPoint(place + lift * Spatial::UP));
    Object().LocalScale = glm::vec3(scale);

    const bool isInRange = distance <= m_LineOfSightRange;
    if (isInRange && m_LastLineOfSightCheck >= LINE_OF_SIGHT_CHECK_INTERVAL_SEC)
    {
        m_LastLineOfSightCheck = 0;
        m_IsInLineOfSight = !Physics::Linecast(eye, place, Targets::COVER);
    }
    SetVisible(isInRange && m_IsInLineOfSight);
}

void PlayerLabelUIItem::RefreshActivation() const
{
    const bool isSeen = m_IsVisible && m_IsInLineOfSight;
    m_NameLine->SetActive(m_IsTextLabelEnabled && (isSeen || (m_IsVisible && m_ForcedVisibleLabel)) &&
                          !m_UIText->Text().empty());
    m_TeamIcon->SetActive(m_IsTeamIconEnabled && isSeen);
    m_HealthBar->Object().SetActive(m_IsHealthBarEnabled && isSeen);
}

COMPONENT(PlayerLabelUIItem)
