#include "engine/input/KeyTracker.h"

#include <utility>

void KeyTracker::Press(Key key, bool hasTyped)
{
    if (key == Key::None) // one that the game doesn't know
        return;
    Follow& follow = m_Keys[key];
    const bool isRepeated = std::exchange(follow.IsDown, true);
    follow.IsNew |= !isRepeated && !hasTyped;
}

void KeyTracker::Release(Key key)
{
    m_Keys[key].IsDown = false;
}

void KeyTracker::ReleaseAll()
{
    for (auto& [key, follow] : m_Keys)
        follow.IsDown = false;
}

void KeyTracker::Forget(bool (*isMeant)(Key))
{
    for (auto& [key, follow] : m_Keys)
        if (isMeant(key))
            follow.State = {};
}

void KeyTracker::BeginFrame()
{
    for (auto& [key, follow] : m_Keys)
    {
        const bool isPressed = std::exchange(follow.IsNew, false);
        follow.State = {isPressed || (follow.State.IsHeld && follow.IsDown), isPressed};
    }
}

KeyState KeyTracker::Get(Key key) const
{
    const auto found = m_Keys.find(key);
    return found == m_Keys.end() ? KeyState() : found->second.State;
}
