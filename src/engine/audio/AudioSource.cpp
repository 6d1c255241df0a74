/*
 * Follows by the clock how far each sound has played, whether or not anything makes it heard.
 * Play, PlayOnce and Stop change the list of sounds, GoOn moves them on and drops those that have
 * ended, and AllHeard gathers the sounds of all running sources with their volume and direction. A
 * sound with a volume of its own comes from PlayOnce; one without comes from Play and follows the
 * source's volume and looping.
 */
#include "engine/audio/AudioSource.h"

#include "engine/audio/AudioListener.h"
#include "engine/base/Clock.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Frame.h"
#include "engine/scene/SceneObject.h"

#include <cmath>

static std::vector<AudioSource*> s_Running;

/// The clock of all sounds is the real one, but stands still while the application is paused.
static double s_PausedFor = 0;
static std::optional<double> s_PausedAt;

static double Now()
{
    return s_PausedAt ? *s_PausedAt : Clock::Seconds() - s_PausedFor;
}

static void Pause(bool isPaused)
{
    // Read before anything changes. Paused at 10 and resumed when the clock shows 15, it is still
    // 10, so 5 seconds are taken off from then on.
    const double now = Now();
    s_PausedFor = Clock::Seconds() - now;
    s_PausedAt = isPaused ? std::optional(now) : std::nullopt;
}

[[maybe_unused]] static const auto PAUSES = Frame::OnPause.Add(Pause);

void AudioSource::Play()
{
    // Starts the source's own clip again, but lets the sounds of PlayOnce go on.
    std::erase_if(m_Sounds, [](const Sound& sound) { return !sound.OwnVolume; });
    Add(Clip, {});
}

void AudioSource::PlayOnce(const Asset<AudioClip>& clip, float volume)
{
    Add(clip, volume);
}

void AudioSource::Stop()
{
    m_Sounds.clear();
}

bool AudioSource::IsPlaying() const
{
    return !m_Sounds.empty();
}

std::vector<HeardSound> AudioSource::AllHeard()
{
    std::vector<HeardSound> heard;
    for (const auto* source : s_Running)
    {
        // Without a distance the source has no place: its direction is zero, and Reach gives the
        // full volume.
        const bool isPlaced = source->MaxDistance > 0;
        const auto direction = isPlaced ? AudioListener::DirectionTo(source->Object().Position()) : glm::vec3(0);
        const float reach = source->IsMuted ? 0 : source->Reach(glm::length(direction));
        for (const auto& sound : source->m_Sounds)
            heard.push_back({sound.Id, sound.Clip, sound.Position, source->IsLooping && !sound.OwnVolume, source->Pitch,
                             sound.OwnVolume.value_or(source->Volume) * reach, direction});
    }
    return heard;
}

float AudioSource::Reach(float distance) const
{
    // Also covers sources without a place, whose MaxDistance of 0 would make them silent below.
    if (distance == 0)
        return 1;
    // With a MaxDistance of 10 and a RollOff of 2, a distance of 5 leaves 0.25 of the volume.
    return distance < MaxDistance ? std::pow(1 - distance / MaxDistance, RollOff) : 0;
}

void AudioSource::Add(const Asset<AudioClip>& clip, std::optional<float> ownVolume)
{
    static uint64_t s_LastId = 0;

    if (!clip || !IsRunning())
        return;
    // Brings m_Time up to now, or the new sound would later be moved on by time that passed before
    // it began.
    GoOn();
    m_Sounds.push_back({++s_LastId, clip, ownVolume});
}

void AudioSource::GoOn()
{
    const double now = Now();
    // A negative pitch counts as 0, so the sounds stand still.
    const double played = (now - std::exchange(m_Time, now)) * std::max(0.0f, Pitch);
    for (auto& sound : m_Sounds)
    {
        // In a loop of 2 seconds, 1.9 + 0.3 becomes 0.2. That keeps looping sounds below their
        // length, so the line at the end drops only the others.
        sound.Position += played;
        if (IsLooping && !sound.OwnVolume)
            sound.Position = std::fmod(sound.Position, sound.Clip->Length);
    }
    std::erase_if(m_Sounds, [](const Sound& sound) { return sound.Position >= sound.Clip->Length; });
}

void AudioSource::OnEnable()
{
    Component::OnEnable();
    s_Running.push_back(this);
    if (PlaysAtOnce)
        Play();
}

void AudioSource::OnUpdate()
{
    Component::OnUpdate();
    GoOn();
}

void AudioSource::OnDisable()
{
    Component::OnDisable();
    Stop();
    std::erase(s_Running, this);
}

COMPONENT(AudioSource)
