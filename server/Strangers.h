#pragma once

#include "engine/realtime/Endpoint.h"

#include <chrono>
#include <map>

/// The clients that hold a link to a service without having got anything from it yet. If they could stay for ever, a
/// few of them would keep out all others.
class Strangers
{
public:
    /// Takes note of one who has just opened a link, and forgets one who is served or has gone.
    void Add(Realtime::LinkId link) { m_Arrivals[link] = std::chrono::steady_clock::now(); }
    void Remove(Realtime::LinkId link) { m_Arrivals.erase(link); }

    /// Forgets those who have been there for longer than this, and gives their links.
    std::vector<Realtime::LinkId> TakeLate(std::chrono::milliseconds patience);

private:
    std::map<Realtime::LinkId, std::chrono::steady_clock::time_point> m_Arrivals; ///< as real as the network's time
};
