#pragma once

#include "engine/world/LineRenderer.h"

/// A ribbon from its object back along the way that it has come.
class TrailRenderer : public LineRenderer
{
public:
    /// Forgets the way.
    void Clear();

    float Lifetime = 0.3f; ///< of each piece, in seconds

    DESCRIBE_AFTER(LineRenderer, TrailRenderer, Lifetime)

private:
    void OnDisable() override;
    void OnLateUpdate() override;

    std::vector<double> m_Times; ///< when the object was at each point
};
