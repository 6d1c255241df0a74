#pragma once

#include "engine/render/Colour.h"
#include "ui/views/BaseUIViewController.h"

class CanvasGroup;
class Image;

/// Covers the whole screen with a colour and uncovers it again, both over so many seconds after a delay. When several
/// fades run, all go the way of the last one.
class ScreenFaderUIViewController : public BaseUIViewController<ScreenFaderUIViewController>
{
public:
    /// Whether nothing else is to be seen.
    bool IsOn() const;

    /// Whether the screen is covered, or on its way there.
    bool IsDarkening() const { return IsViewEnabled() && m_TargetAlpha == 1; }

    /// Uncover the screen, from all covered on.
    void FadeToClear(float fadeTime, float delay = 0);

    /// Cover the screen, from all clear on.
    void FadeToBlack(float fadeTime, float delay = 0);
    void FadeToColor(const Colour& color, float fadeTime, float delay = 0);

    /// Cover the screen and run an action after the delay and the fade, whatever has become of them.
    void FadeToBlackAndInvoke(std::function<void()> action, float fadeTime, float delay = 0);
    void FadeToColorAndInvoke(std::function<void()> action, const Colour& color, float fadeTime, float delay = 0);

    UIGroup Group() const override { return UIGroup::Ignore; }
    bool TakesControls() const override { return false; }

    DESCRIBE_AFTER(BaseUIViewController, ScreenFaderUIViewController, m_Fader, m_Screen)

private:
    void OnCreate() override;

    Task StartFading(float fadeTime, float delay, Colour color);

    Ref<CanvasGroup> m_Fader;
    Ref<Image> m_Screen;
    float m_TargetAlpha = 0; ///< where all fades lead that run
};
