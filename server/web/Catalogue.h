#pragma once

#include "web/records/Player.h"

#include <filesystem>

/// Reads the game's catalogue from the data files in a folder: what the game is made of, and what a new player has.
Velunor::Api::Models::PlayerWithConfig ReadCatalogue(const std::filesystem::path& folder);
