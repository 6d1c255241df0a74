#pragma once

#include <cmath>
#include <deque>
#include <functional>

/// Work that no frame has time for as a whole, cut into steps that take a few milliseconds each.
class Steps
{
public:
    void Add(std::function<void()> step) { m_Left.push_back(std::move(step)); }

    /// Takes steps for some time, and at least one; true once none is left and there is still time. One that raises an
    /// error is the first again next time.
    bool GoOn(double seconds = INFINITY);

private:
    std::deque<std::function<void()>> m_Left;
};
