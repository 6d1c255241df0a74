#pragma once

#include "engine/audio/AudioClip.h"
#include "engine/scene/Component.h"

/// The sounds of a match's great moments. The object pool of the same name hands it out.
class EventAudio : public Component
{
public:
    Asset<AudioClip> DoubleKill;
    Asset<AudioClip> TripleKill;
    Asset<AudioClip> QuadKill;
    Asset<AudioClip> MegaKill;
    Asset<AudioClip> UberKill;
    Asset<AudioClip> PodiumApplause;
    Asset<AudioClip> PodiumMusic;
    Asset<AudioClip> SinglePlayerWin;
    Asset<AudioClip> SinglePlayerLoss;

    DESCRIBE_AFTER(Component, EventAudio, DoubleKill, TripleKill, QuadKill, MegaKill, UberKill, PodiumApplause,
                   PodiumMusic, SinglePlayerWin, SinglePlayerLoss)
};
