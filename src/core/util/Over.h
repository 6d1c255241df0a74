#pragma once

#include "engine/scene/Task.h"

#include <functional>

/// Takes a step in every frame for so many seconds, with the share of them that has passed; the last step gets 1.
Task Over(float seconds, std::function<void(float share)> step);
