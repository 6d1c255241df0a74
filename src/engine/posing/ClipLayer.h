#pragma once

#include "engine/posing/PoseKeys.h"
#include "engine/scene/Asset.h"

class Clip;

/// One of the clips that lie over each other in a figure; a new one blends in while the last one blends out.
class ClipLayer
{
public:
    /// Lets seconds pass with a clip, or with none. It runs in its own time, from its beginning when it is new.
    void Advance(const Asset<Clip>& clip, float seconds);

    /// Sets how far the clip has come, from 0 to 1.
    void SetTime(float time) { m_Present.Time = time; }

    /// Whether the clip has come to its end.
    bool IsOver() const { return m_Present.Time >= 1; }

    /// Ends the blend at once.
    void Settle() { m_Share = 1; }

    /// Lays the layer over a pose.
    void Apply(PoseKeys& pose) const;

private:
    struct Playing
    {
        Asset<Clip> What;
        float Time = 0;

        void Advance(float seconds);
        void Apply(PoseKeys& pose) const;
    };

    Playing m_Present;
    Playing m_Last;
    float m_Share = 1; ///< of the present clip
};
