#pragma once

#include "engine/scene/Component.h"
#include "web/records/Progression.h"

class Animator;
class Label;
class ProgressUIItem;

/// Counts experience into the player's level bar, and raises his level on the way. The profile gets the experience
/// once: when the count ends, or is cut short.
class XPCounter : public Component
{
public:
    /// Begins to count an amount. Unless it is to act now, it waits until the counter is enabled.
    void Setup(int gained, bool actNow);

    /// Ends the count without giving the profile anything.
    void Cancel() { m_XPGained = 0; }

    /// Whether there is something left to count.
    bool IsCounting() const { return m_XPGained > 0; }

    /// A level of the game, or the nearest to it that is known.
    static Models::XpLevel GetLevel(int level);

    DESCRIBE_AFTER(Component, XPCounter, m_LevelProgress, m_LevelText, m_LevelUpDisplay, m_CountdownTime)

private:
    void OnUpdate() override;
    void OnDisable() override;

    /// Shows an amount of experience within the player's level, and raises that by one if it is beyond. True if so.
    bool Reach(int experience) const;

    /// Gives the profile what is being counted, with all levels that this reaches.
    void Book();

    Ref<ProgressUIItem> m_LevelProgress;
    Ref<Label> m_LevelText;
    Ref<Animator> m_LevelUpDisplay;
    float m_CountdownTime = 1.8f; ///< in seconds

    int m_XPGained = 0; ///< not yet in the profile
    float m_CurrentTime = 0;
};
