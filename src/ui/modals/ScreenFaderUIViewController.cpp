/*
 * Fades a coloured picture over the screen by moving the alpha of its group frame by frame. The
 * public calls set the starting alpha and m_TargetAlpha, then start StartFading, which opens the
 * view if needed and closes it once clear. The fades share m_TargetAlpha and read it anew each
 * frame, so an older one that still runs follows the latest call.
 */
#include "ui/modals/ScreenFaderUIViewController.h"

#include "core/flow/GameManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"

static constexpr Colour BLACK{0, 0, 0};

bool ScreenFaderUIViewController::IsOn() const
{
    return m_Fader->Alpha() == 1;
}

void ScreenFaderUIViewController::FadeToClear(float fadeTime, float delay)
{
    m_Fader->SetAlpha(1);
    m_TargetAlpha = 0;
    StartTask(StartFading(fadeTime, delay, m_Screen->Tint()));
}

void ScreenFaderUIViewController::FadeToBlack(float fadeTime, float delay)
{
    FadeToColor(BLACK, fadeTime, delay);
}

void ScreenFaderUIViewController::FadeToColor(const Colour& color, float fadeTime, float delay)
{
    m_Fader->SetAlpha(0);
    m_TargetAlpha = 1;
    StartTask(StartFading(fadeTime, delay, color));
}

void ScreenFaderUIViewController::FadeToBlackAndInvoke(std::function<void()> action, float fadeTime, float delay)
{
    FadeToColorAndInvoke(std::move(action), BLACK, fadeTime, delay);
}

void ScreenFaderUIViewController::FadeToColorAndInvoke(std::function<void()> action, const Colour& color,
                                                       float fadeTime, float delay)
{
    FadeToColor(color, fadeTime, delay);
    // Timed apart from the fade task: with a fade of 0.5 s and a delay of 0.2 s the action is due
    // after 0.7 s.
    GameManager::Instance()->InvokeInSeconds(std::move(action), fadeTime + delay);
}

void ScreenFaderUIViewController::OnCreate()
{
    BaseUIViewController::OnCreate();
    if (m_Screen)
        return;
    Log::Warning("Screen fader UIVC does not have Screen set. Disabling...", this);
    SetEnabled(false);
}

// Takes the colour by value, since the task can outlive the caller's reference.
Task ScreenFaderUIViewController::StartFading(float fadeTime, float delay, Colour color)
{
    m_Screen->SetTint(color);
    if (!IsViewEnabled())
        Open();
    if (delay > 0)
        co_await Seconds(delay);
    // A fade of 0 s skips the loop and its division. One of 0.5 s at frames of 0.02 s takes steps
    // of 0.04, so about 25 frames; the clamp cuts the last step to what is left, so the alpha
    // meets the target and the loop ends.
    while (fadeTime > 0 && m_Fader->Alpha() != m_TargetAlpha)
    {
        const float step = Time::Delta / fadeTime;
        const float way = m_TargetAlpha - m_Fader->Alpha();
        m_Fader->SetAlpha(m_Fader->Alpha() + std::clamp(way, -step, step));
        co_await EndOfFrame();
    }
    m_Fader->SetAlpha(m_TargetAlpha);
    if (m_TargetAlpha == 0)
        Close();
}

COMPONENT(ScreenFaderUIViewController)
