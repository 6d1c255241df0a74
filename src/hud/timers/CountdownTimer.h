#pragma once

#include "engine/scene/Component.h"

struct AudioClip;
class Image;
class Label;

/// A clock that counts whole seconds down in real time, and is shown while it does.
class CountdownTimer : public Component
{
public:
    /// Seconds as a clock shows them: 45, 1:05.
    static std::string ClockText(int32_t seconds);

    /// Begins anew, also while it runs.
    void Countdown(int32_t seconds);

    /// Ends it without a sound.
    void Stop();

    /// Brings it up to date. Its view calls this, since time also runs out while that is closed.
    void Step();

    DESCRIBE_AFTER(Component, CountdownTimer, m_TextLabel, m_BaseText, m_ClockImage, m_LastSeconds, m_EndSound)

private:
    void Show(int32_t seconds);

    Ref<Label> m_TextLabel;
    std::string m_BaseText = "{0}";              ///< a format or the key of one
    Ref<Image> m_ClockImage;                     ///< drains; may be none
    std::vector<Asset<AudioClip>> m_LastSeconds; ///< what is heard at 1, 2, and so on
    Asset<AudioClip> m_EndSound;                 ///< may be none

    std::optional<double> m_StartTime; ///< while it runs
    int32_t m_TotalTime = 0;
    int32_t m_RemainingTime = 0; ///< as last shown
};
