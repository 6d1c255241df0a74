#include "server/matches/players/Trail.h"

#include "engine/base/Clock.h"

#include <algorithm>

// In seconds.
static constexpr double LENGTH = 12; // more than the longest outage that a link outlasts
static constexpr double SPACING = 0.2;

void Trail::Add(const glm::vec3& place)
{
    const double now = Clock::Seconds();
    if (m_Footprints.size() > 1 && now - m_Footprints[m_Footprints.size() - 2].Time < SPACING)
        m_Footprints.pop_back(); // the newest always stays, so that it tells when he was last heard of
    m_Footprints.push_back({now, place});
    while (m_Footprints.front().Time < now - LENGTH)
        m_Footprints.pop_front();
}

double Trail::LastBefore(double seconds) const
{
    const double moment = Clock::Seconds() - seconds;
    const auto next = std::ranges::upper_bound(m_Footprints, moment, {}, &Footprint::Time);
    return next == m_Footprints.begin() ? moment : std::prev(next)->Time;
}

std::vector<glm::vec3> Trail::Since(double moment) const
{
    std::vector<glm::vec3> places;
    for (auto each = m_Footprints.rbegin(); each != m_Footprints.rend(); ++each)
    {
        places.push_back(each->Place);
        if (each->Time <= moment)
            break;
    }
    return places;
}
