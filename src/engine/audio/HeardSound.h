#pragma once

#include "engine/audio/AudioClip.h"

#include <glm/vec3.hpp>

/// A clip that a source plays, as the listener hears it at this moment.
struct HeardSound
{
    uint64_t Id = 0; ///< stays the same while it plays
    Asset<AudioClip> Clip;
    double Position = 0; ///< in the clip, in seconds
    bool IsLooping = false;
    float Pitch = 1;
    float Volume = 0;
    glm::vec3 Direction{0}; ///< right, up and forward of the listener; zero when it comes from nowhere
};
