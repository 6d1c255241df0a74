#pragma once

#include "engine/scene/Component.h"

/// Mutes the audio source of its object for a player who wants no sound effects.
class PropAudioSource : public Component
{
public:
    DESCRIBE_AFTER(Component, PropAudioSource)

private:
    void OnEnable() override;
};
