#pragma once

#include "engine/audio/AudioClip.h"
#include "engine/scene/Component.h"

/// The voice and the steps of a character; one clip of a list is chosen each time.
class AvatarAudio : public Component
{
public:
    std::vector<Asset<AudioClip>> Land;
    std::vector<Asset<AudioClip>> Death;
    std::vector<Asset<AudioClip>> Footsteps;
    std::vector<Asset<AudioClip>> Spawn;
    std::vector<Asset<AudioClip>> Kill;

    DESCRIBE_AFTER(Component, AvatarAudio, Land, Death, Footsteps, Spawn, Kill)
};
