#pragma once

#include "web/records/Player.h"
#include "web/records/ServerData.h"

#include <filesystem>

/// What the game is made of, what a new player has, and what matches go by.
struct GameCatalogue : Models::PlayerWithConfig
{
    Models::GameServerSettings GameServerSettings;
    Models::ScoringEvents ScoringEvents;

    DESCRIBE_AFTER(PlayerWithConfig, GameCatalogue, GameServerSettings, ScoringEvents)
};

/// Reads the game's catalogue from the data files in a folder, and what is placed in its maps from their files.
GameCatalogue ReadCatalogue(const std::filesystem::path& folder, const std::filesystem::path& maps);

/// The record with an id, or null.
template <class Record>
std::shared_ptr<Record> FindById(const Models::ListOf<Record>& records, const std::optional<std::string>& id)
{
    const auto found = std::ranges::find(records, id, &Record::Id);
    return found == records.end() ? nullptr : *found;
}
