#include "engine/base/Steps.h"

#include "engine/base/Clock.h"

bool Steps::GoOn(double seconds)
{
    for (const double end = Clock::Seconds() + seconds; !m_Left.empty();)
    {
        m_Left.front()();
        m_Left.pop_front(); // not if it fails: later ones may need what it does
        if (Clock::Seconds() >= end)
            return false;
    }
    return true;
}
