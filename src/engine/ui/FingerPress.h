#pragma once

#include "engine/ui/TouchTarget.h"

/// What a finger on the screen does to the targets that it presses.
class FingerPress
{
public:
    /// Presses the targets that the finger came down on.
    void Begin(const Touch& touch);

    /// Goes on with the finger, up to its end.
    void Follow(const Touch& touch);

    /// Whether lifting the finger would click a target.
    bool Holds(const TouchTarget& target) const;

    /// The first pressed target of a kind.
    template <class T> Ref<T> Find() const
    {
        for (const auto& target : m_Targets)
            if (const auto found = target.As<T>())
                return found;
        return {};
    }

private:
    using Targets = std::vector<Ref<TouchTarget>>;

    static Targets FindAt(glm::vec2 point);

    void Press(const Touch& touch);
    void Release(const Touch& touch);
    void Move(Touch touch);

    /// Gives the finger to the nearest target that takes it as a drag; without one it stays where it is.
    void BeginDrag(const Touch& touch);

    /// Finds out whether the finger is still over its targets.
    void Slide(glm::vec2 point);

    Targets m_Targets;
    glm::vec2 m_Start{0};
    bool m_IsOver = true;
    bool m_HasMoved = false; ///< too far for a tap
    bool m_IsDrag = false;   ///< and a target took that
};
