#pragma once

/// How frames are drawn and shown. A change holds from the next frame on.
struct Graphics
{
    static inline float Scale =
        1; ///< of the screen's sides to the window's: the world is stretched, widgets stay sharp
    static inline int Samples = 0;    ///< of each pixel of the world, which smooth edges; 0 for none
    static inline int VSync = 1;      ///< how often the screen is renewed for each frame; 0 doesn't wait for it
    static inline int FrameRate = 60; ///< the most frames in a second

    static inline bool HasFog = true;
    static inline bool HasShadows = true; ///< of what moves; the scenery always has its own
    static inline bool HasFlares = true;  ///< around the lamps of the scenery

    static inline bool KeepsScreenAwake = false; ///< also while nobody touches it

    static inline bool HasCard = true;    ///< else processors draw
    static constexpr int PORTION = 10000; ///< the most triangles that are drawn with one call

    /// Counts a call that draws so many triangles of the world. Without a card, processors begin with each portion
    /// while the next is prepared.
    static void CountDrawCall(int triangles);

    static inline int DrawCalls = 0; ///< that the world took in the last frame
    static inline int Triangles = 0;
};
