/*
 * A row is used again and again: SetContent resets its time, place and opacity and activates it,
 * then OnUpdate slides it, counts down, fades it and switches it off.
 */
#include "hud/feeds/ReporterUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Rect.h"

static constexpr float FADE_SECONDS = 0.3f;

void ReporterUIItem::SetContent(const FeedEntry& entry)
{
    m_MessageText->SetText(entry.Message);
    if (m_ValueText)
    {
        m_ValueText->SetText(entry.Value);
        m_ValueText->SetTint(entry.ValueColor);
    }
    m_TimeLeft = m_DestroySeconds;
    m_Offset = m_Destination = 0;
    Object().Get<CanvasGroup>()->SetAlpha(1);
    Object().SetActive(true);

    auto& rect = Rect::Of(Object());
    rect.SetPosition({0, 0});
    // Only ever shrinks: a row of 400 in a feed of 300 gets 0.75, a narrower one stays at 1.
    Object().LocalScale = glm::vec3(std::min(rect.Outer()->Size().x / rect.Size().x, 1.0f));
}

void ReporterUIItem::MoveItemUpByOffset(float offset, float moveSpeed)
{
    // Counts from where the row is now, not from its old destination.
    m_Destination = m_Offset + offset;
    m_MoveSpeed = moveSpeed;
}

void ReporterUIItem::AdjustDecayTime(float factor)
{
    if (!IsFading())
        m_TimeLeft *= factor;
}

void ReporterUIItem::OnUpdate()
{
    if (IsMoving())
    {
        m_Offset = std::min(m_Offset + Time::Delta * m_MoveSpeed, m_Destination);
        Rect::Of(Object()).SetPosition({0, -m_Offset});
    }
    m_TimeLeft -= Time::Delta;
    // Halfway through the fade, at -0.15, the opacity is 0.5.
    if (m_TimeLeft <= -FADE_SECONDS)
        Object().SetActive(false);
    else if (IsFading())
        Object().Get<CanvasGroup>()->SetAlpha(1 + m_TimeLeft / FADE_SECONDS);
}

COMPONENT(ReporterUIItem)
