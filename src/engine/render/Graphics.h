#pragma once

/// How frames are drawn and shown. A change holds from the next frame on.
struct Graphics
{
    static inline float Scale = 1;    ///< of a frame's sides to those of the window, onto which it is stretched
    static inline int Samples = 0;    ///< of each pixel, which smooth edges; as many as the device can, 0 for none
    static inline int VSync = 1;      ///< how often the screen is renewed for each frame; 0 doesn't wait for it
    static inline int FrameRate = 60; ///< the most frames in a second

    static inline bool KeepsScreenAwake = false; ///< also while nobody touches it
};
