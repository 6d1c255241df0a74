#include "engine/base/Steps.h"

#include "engine/base/Clock.h"

bool Steps::GoOn(double seconds)
{
    for (const double end = Clock::Seconds() + seconds; !m_Left.empty();)
    {
        const auto step = std::move(m_Left.front());
        m_Left.pop_front(); // before it may fail, or it would do so for ever
        step();
        if (Clock::Seconds() >= end)
            return false;
    }
    return true;
}
