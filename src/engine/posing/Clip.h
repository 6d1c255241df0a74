#pragma once

#include "engine/posing/PoseKeys.h"
#include "engine/scene/Resources.h"

struct DataNode;

/// A pose or a movement of figures, `assets/clips/*.yaml`: keys at even distances in time.
///
///   seconds: 2     # how long it takes where nothing else sets its time
///   loop: true     # the first key follows the last
///   stride: 2.6    # makes it a gait of so many metres: the keys are one step, the other is their mirror image
///   adds: true     # its keys turn and shift what lies below, instead of replacing it
///   fade: 0.15     # how many seconds it takes to blend in
///   keys:
///   - {UpperBody: [4, 24, 0], Weapon: [0, 0, 0, 0.13, 0.26, 0.3]}
///   - {time: 0.3, Head: [10]}   # `time`, from 0 to 1, places a key otherwise
///
/// A key gives a bone's turn in degrees, then its shift; about +x a limb swings back, a knee bends and the trunk bows.
/// What a key leaves out stays as the clips below have it. Three names lead the hands, and the arms follow:
/// `Weapon` is where the right fist holds its thing and `LeftGrip` where the left one is, both from the chest (in first
/// person from the eye); `Magazine` puts the left fist on the weapon, from its anchor of that name.
class Clip
{
public:
    /// In seconds, where a clip names no other.
    static constexpr float USUAL_FADE = 0.15f;

    /// Lays the clip over a pose, at a time from 0 to 1.
    void Apply(float time, PoseKeys& pose) const;

    float Seconds = 1;
    bool Loop = false;
    float Stride = 0;
    bool Adds = false;
    float Fade = USUAL_FADE;

    DESCRIBE(Clip, Seconds, Loop, Stride, Adds, Fade)

private:
    friend AssetKind<Clip>;

    struct Key
    {
        float Time = 0;
        PoseKeys Pose;
    };

    void ReadKeys(const DataNode& list);

    /// Adds what follows from the listed keys: a gait's other step, and the end of a loop.
    void Complete();

    std::vector<Key> m_Keys;
    std::vector<std::size_t> m_Channels; ///< those that any key names
};

template <> struct AssetKind<Clip>
{
    static constexpr std::string_view FOLDER = "clips";
    static constexpr std::string_view ENDINGS[] = {".yaml"};
    static std::shared_ptr<const Clip> Read(const std::filesystem::path& file);
};
