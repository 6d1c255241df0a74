#pragma once

#include <string>
#include <vector>

class SceneObject;

/// What one view of the HUD shows over another or beyond the screen. Those that follow the world may be anywhere.
std::vector<std::string> FindOverlaps(const SceneObject& hud);
