#pragma once

#include "engine/model/Solid.h"

class dtNavMesh;

/// Fills a mesh with the ground that has room for a figure, on and among the solids within a box. Raises
/// InvalidOperation when there is none.
void SurveyGround(std::span<const Solid> solids, const Bounds& arena, dtNavMesh& mesh);
