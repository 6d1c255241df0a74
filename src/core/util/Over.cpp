#include "core/util/Over.h"

#include "engine/scene/Time.h"

#include <algorithm>

Task Over(float seconds, std::function<void(float share)> step)
{
    for (float passed = 0; passed < seconds;)
    {
        passed += Time::Delta;
        step(std::min(passed / seconds, 1.0f));
        co_await NextFrame();
    }
}
