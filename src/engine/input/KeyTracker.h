#pragma once

#include "engine/input/Key.h"

#include <map>

/// What a key or button does in a frame.
struct KeyState
{
    bool IsHeld = false;
    bool WasPressed = false;
};

/// Follows the keys and buttons from frame to frame. One that is pressed is held for a frame at least.
class KeyTracker
{
public:
    /// A key went down; one that only typed counts as up until it's pressed anew.
    void Press(Key key, bool hasTyped);
    void Release(Key key);
    void ReleaseAll();

    /// Lets those that are down and meant count as up until they are pressed anew.
    void Forget(bool (*isMeant)(Key));

    void BeginFrame();

    /// What a key does in this frame.
    KeyState Get(Key key) const;

private:
    struct Follow
    {
        KeyState State;
        bool IsDown = false;
        bool IsNew = false; ///< pressed since the last frame
    };

    std::map<Key, Follow> m_Keys;
};
