#include "hud/aim/ReticleHUDs.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "engine/ui/Image.h"
#include "engine/ui/Rect.h"

static constexpr float WIDEST_HEADING = 0.1f; ///< below 1: it gives the full size
static constexpr float FOLLOWING = 0.1f;      ///< of the way to the wanted spread, in each frame
static constexpr float SHOWN = 0.95f;         ///< of the spread

void BaseReticleHUD::Activate(bool isActive) const
{
    Object().SetActive(isActive);
}

void BaseReticleHUD::SetSize(float lockHeading)
{
    m_ReticleSize = std::clamp((1 - lockHeading) / WIDEST_HEADING, 0.0f, 1.0f) * SIZE_SCALE;
}

void BaseReticleHUD::SetColor(const Colour& colour) const
{
    for (const auto& sprite : m_Sprites)
        sprite->SetTint(colour);
}

void BaseReticleHUD::EnableRecticleCenter(bool isEnabled) const
{
    if (m_ReticleCenter)
        m_ReticleCenter->SetEnabled(isEnabled);
}

void BaseReticleHUD::OnUpdate()
{
    Component::OnUpdate();
    m_CurrentProgress = glm::mix(m_CurrentProgress, m_TargetProgress, FOLLOWING);
    m_TargetProgress *= std::max(1 - Time::Delta * m_CooldownSpeed, 0.0f);
    Spread(m_MaxState * m_CurrentProgress * SHOWN);
}

void PositionReticleHUD::OnStart()
{
    BaseReticleHUD::OnStart();
    m_LeftBracetPosition = m_LeftBracet->Position();
    if (m_RightBracet)
        m_RightBracetPosition = m_RightBracet->Position();
}

void PositionReticleHUD::Spread(glm::vec2 extra)
{
    const auto out = glm::vec2(m_ReticleSize, 0) + extra;
    m_LeftBracet->SetPosition(m_LeftBracetPosition - out);
    if (m_RightBracet)
        m_RightBracet->SetPosition(m_RightBracetPosition + out);
}

void SizeReticleHUD::OnStart()
{
    BaseReticleHUD::OnStart();
    m_OriginalSize = m_Bracet->Size();
}

void SizeReticleHUD::Spread(glm::vec2 extra)
{
    m_Bracet->SetSize(m_OriginalSize + extra);
}

COMPONENT(BaseReticleHUD)
COMPONENT(PositionReticleHUD)
COMPONENT(SizeReticleHUD)
