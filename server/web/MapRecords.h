#pragma once

#include "web/records/Maps.h"

struct MapPlaces;

/// Tells a map's record of all that is placed in it, in the forms of the web API.
void AddPlaces(Velunor::Api::Models::Map& map, const MapPlaces& places);
