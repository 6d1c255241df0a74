#pragma once

#include "engine/scene/Component.h"

class Image;
class Label;

/// A bar of the player's experience within his level, into which a gain grows. It changes nothing in the profile.
class XPBarUIItem : public Component
{
public:
    /// Shows the experience that the player has, and what he will lack for the next level after a gain.
    void SetXPEarned(int earned);

    /// Lets a gain grow into the bar.
    Task StartExpGain(int earned);

    /// Shows that a level was reached.
    void LevelUp();

    DESCRIBE_AFTER(Component, XPBarUIItem, m_EarnedXPBar, m_ExistingXPBar, m_LevelText, m_XPRemainingText,
                   m_XPEarnedText, m_ProgressTime, m_LevelUpEffect)

private:
    void OnDisable() override;

    Ref<Image> m_EarnedXPBar;
    Ref<Image> m_ExistingXPBar;
    Ref<Label> m_LevelText;
    Ref<Label> m_XPRemainingText;
    Ref<Label> m_XPEarnedText;
    float m_ProgressTime = 2;         ///< in seconds
    Ref<SceneObject> m_LevelUpEffect; ///< may be missing

    bool m_EndSequence = false; ///< the gain stops growing, whoever runs its task
};
