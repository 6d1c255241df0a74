#pragma once

#include <deque>
#include <glm/vec3.hpp>
#include <vector>

/// Where a player has been in the last seconds.
class Trail
{
public:
    /// Notes where he is now.
    void Add(const glm::vec3& place);

    /// When he was last heard of before some seconds ago.
    double LastBefore(double seconds) const;

    /// Where he has been since a moment, the place where he was then included, and the latest first.
    std::vector<glm::vec3> Since(double moment) const;

private:
    struct Footprint
    {
        double Time; ///< in seconds on the engine's clock
        glm::vec3 Place;
    };

    std::deque<Footprint> m_Footprints; ///< the oldest first
};
