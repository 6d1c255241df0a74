#pragma once

#include "engine/base/JsonKeys.h"

/// The keys under which the members of the web API's records stand in its JSON. They follow from the members' names, so
/// whoever renames a member changes the API.
extern const JsonKeys RECORD_KEYS;
