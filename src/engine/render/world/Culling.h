#pragma once

#include "engine/render/world/WorldDrawing.h"

/// The models of a drawing that may be seen, from near to far.
std::vector<const DrawnModel*> FindSeen(const WorldDrawing& drawing);

/// Whether anything of a drawing may be seen.
bool ShowsAnything(const WorldDrawing& drawing);
