#pragma once

#include "engine/audio/HeardSound.h"
#include "engine/scene/Component.h"

/// Plays clips from where its object is. They last as long as the clock says, whether or not there is a sound card.
class AudioSource : public Component
{
public:
    Asset<AudioClip> Clip;
    float Volume = 1;
    float Pitch = 1; ///< how fast clips play, which also makes them higher
    bool IsLooping = false;
    bool IsMuted = false;
    bool PlaysAtOnce = false; ///< whether the clip plays whenever the source begins to run

    float MaxDistance = 0; ///< how far the source is heard; 0 means everywhere alike
    float RollOff = 2;     ///< how its volume falls until there: 1 evenly, more means mostly at first

    /// Plays the clip from its start; nothing happens without one, or while the source doesn't run.
    void Play();

    /// Plays any clip once beside what plays already, at a volume that replaces the source's.
    void PlayOnce(const Asset<AudioClip>& clip, float volume = 1);

    /// Ends all that plays.
    void Stop();

    /// Whether anything plays, heard or not.
    bool IsPlaying() const;

    /// All that the sources play now, silent or not.
    static std::vector<HeardSound> AllHeard();

    DESCRIBE_AFTER(Component, AudioSource, Clip, Volume, Pitch, IsLooping, IsMuted, PlaysAtOnce, MaxDistance, RollOff)

private:
    /// A clip that plays.
    struct Sound
    {
        uint64_t Id;
        Asset<AudioClip> Clip;
        std::optional<float> OwnVolume; ///< of one that plays once
        double Position = 0;            ///< in seconds
    };

    void OnEnable() override;
    void OnUpdate() override;
    void OnDisable() override;

    void Add(const Asset<AudioClip>& clip, std::optional<float> ownVolume);

    /// Brings all positions up to the present.
    void GoOn();

    /// How much of the volume is left at a distance.
    float Reach(float distance) const;

    std::vector<Sound> m_Sounds;
    double m_Time = 0; ///< of the positions
};
