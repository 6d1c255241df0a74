#include "server/Strangers.h"

std::vector<Realtime::LinkId> Strangers::TakeLate(std::chrono::milliseconds patience)
{
    std::vector<Realtime::LinkId> late;
    const auto latest = std::chrono::steady_clock::now() - patience;
    std::erase_if(m_Arrivals, [&](const auto& stranger) {
        const auto& [link, arrival] = stranger;
        if (arrival > latest)
            return false;
        late.push_back(link);
        return true;
    });
    return late;
}
