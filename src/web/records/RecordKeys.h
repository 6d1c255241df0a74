#pragma once

#include "engine/base/JsonKeys.h"
#include "engine/base/Type.h"
#include "web/records/Player.h"

/// The keys under which the members of the web API's records stand in its JSON. They follow from the members' names, so
/// whoever renames a member changes the API.
extern const JsonKeys RECORD_KEYS;

// The records that hold most others take seconds to describe, so only RecordKeys.cpp does.
extern template const Type& TypeOf<Models::Inventory>();
extern template const Type& TypeOf<Models::Loadout>();
extern template const Type& TypeOf<Models::Player>();
extern template const Type& TypeOf<Models::PlayerWithConfig>();
extern template const Type& TypeOf<Models::Profile>();
