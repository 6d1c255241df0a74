#pragma once

#include "engine/scene/Component.h"

/// What the player looks at.
enum class Attention
{
    Match,      ///< also while he is dead, and while the scoreboard is there for a glance
    PausePanel, ///< which the button that has opened it closes
    Screen      ///< a page, a dialog, or whatever else he can choose from
};

/// Works out in each frame what the player looks at, and gives him his fingers, keys and buttons for that alone. While
/// he fights, the window of a desktop holds the mouse, so that it looks and shoots as in any shooter.
class PlayerAttention : public Component
{
public:
    /// What he has looked at since the frame began, whatever opens and closes in it.
    static Attention Current() { return s_Current; }
    static bool IsOnMatch() { return s_Current == Attention::Match; }

    /// Whether he can't see what is before him, be it only for the scoreboard.
    static bool IsMatchHidden();

    DESCRIBE_AFTER(Component, PlayerAttention)

private:
    void OnLateUpdate() override;
    void OnFocus(bool hasFocus) override { m_HasFocus = hasFocus; }

    static inline Attention s_Current{};
    bool m_HasFocus = true;
};
