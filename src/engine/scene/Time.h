#pragma once

#include <cstdint>

/// The time of the frame loop, in seconds. All but the scale is set by the frame alone.
struct Time
{
    static constexpr float PHYSICS_STEP = 0.02f;
    static constexpr float LONGEST_FRAME = 1.0f / 3; ///< a longer one counts as this long, so that nothing leaps

    static inline float Scale = 1;       ///< how fast game time runs; 0 stops it
    static inline float Delta = 0;       ///< game time since the last frame
    static inline float SmoothDelta = 0; ///< the same, without the jitter of single frames
    static inline double Now = 0;        ///< game time since the start
    static inline uint32_t Frame = 0;    ///< frames begun since the start
};
