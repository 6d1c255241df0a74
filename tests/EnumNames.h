#pragma once

#include "engine/base/Enumeration.h"

#include <ostream>

/// Has failed tests call an enumeration's members by their names.
template <Enumeration T> void PrintTo(const T& value, std::ostream* out)
{
    *out << EnumName(value);
}

namespace Realtime
{
using ::PrintTo; // the test library looks where the enumeration stands
}
