#pragma once

#include "engine/scene/Component.h"
#include "hud/banners/BannerSlide.h"

class Animator;
class Label;

/// A text that slides in, stays for its time and slides out, by the animator beside it.
class BannerUIItem : public Component
{
public:
    /// Shows a text at once. Its seconds count from when the banner is open; with none it stays.
    void Show(const std::string& text, float seconds);

    /// Shows a text once the one before has left, which is cut short. Of those that wait the last is shown.
    void ShowNext(const std::string& text, float seconds);

    DESCRIBE_AFTER(Component, BannerUIItem, m_Label)

private:
    void OnCreate() override;
    void OnUpdate() override;

    Ref<Label> m_Label;
    Ref<Animator> m_Animator;
    BannerSlide m_Slide;
};
