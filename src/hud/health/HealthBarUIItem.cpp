/*
 * The front bar jumps to a new value at once. After a loss the middle bar waits, then OnUpdate
 * draws it along; a gain or Setup moves it immediately.
 */
#include "hud/health/HealthBarUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "engine/ui/Image.h"
#include "engine/world/Gradient.h"

void HealthBarUIItem::Setup(float amount, float max)
{
    SetProgress(amount, max);
    CatchUp();
}

void HealthBarUIItem::SetProgress(float amount, float max)
{
    // A maximum of 0 or less counts as empty, which avoids the division.
    const float before = std::exchange(m_FillAmount, max > 0 ? amount / max : 0);
    const auto colour = ColourAt({m_Low, m_Medium, m_High}, std::clamp(m_FillAmount, 0.0f, 1.0f));
    m_ForegroundHealthBar->SetFill(m_FillAmount);
    m_HealthBar->SetTint(colour);
    if (m_HealthBarStroke)
        m_HealthBarStroke->SetTint(colour);
    // Set only if there is a middle bar, so OnUpdate needs no test for it. Another loss restarts
    // the wait.
    if (m_MiddlegroundHealthBar && before > m_FillAmount)
        m_LastHitTime = Time::Now;
    else
        CatchUp();
}

void HealthBarUIItem::OnUpdate()
{
    Component::OnUpdate();
    if (!m_LastHitTime)
        return;
    // Half a second after the hit this is (0.5 - 0.25) / 0.5 = 0.5.
    const auto share = static_cast<float>(Time::Now - *m_LastHitTime - WAIT_TIME) / CATCHUP_TIME;
    if (share >= 1)
        CatchUp();
    else if (share > 0)
        m_MiddlegroundHealthBar->SetFill(glm::mix(m_MiddlegroundHealthBar->Fill(), m_FillAmount, share));
}

void HealthBarUIItem::CatchUp()
{
    m_LastHitTime.reset();
    if (m_MiddlegroundHealthBar)
        m_MiddlegroundHealthBar->SetFill(m_FillAmount);
}

COMPONENT(HealthBarUIItem)
