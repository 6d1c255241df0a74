#pragma once

// Compiled once for all files of the engine. A change to any of these builds everything anew, so only headers belong
// here that most files need and that seldom change. Files still include what they use.

#include "engine/base/DateTime.h"
#include "engine/base/Format.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"

#include <chrono>
#include <cmath>
#include <deque>
#include <filesystem>
#include <glm/glm.hpp>
#include <map>
#include <set>
#include <unordered_map>
#include <variant>
