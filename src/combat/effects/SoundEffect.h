#pragma once

#include "engine/audio/AudioClip.h"
#include "engine/scene/Component.h"

/// The sound of an effect: it is heard from its object's place whenever that is enabled, as loud as the player likes.
class SoundEffect : public Component
{
public:
    DESCRIBE_AFTER(Component, SoundEffect, m_Clip, m_MaxDistance)

private:
    void OnEnable() override;

    Asset<AudioClip> m_Clip;
    float m_MaxDistance = 20; ///< in metres
};
