#pragma once

#include "engine/render/world/Setting.h"

#include <future>

/// Builds a map's parts and their soft light on another thread, since no frame has time for it. The map's plan takes
/// them if it is read while this exists.
class MapPreparation
{
public:
    /// Begins to build; of a scene that is no map, or of the map that has just been played, there is nothing to be
    /// built.
    explicit MapPreparation(std::string_view map);
    ~MapPreparation();
    MapPreparation(const MapPreparation&) = delete;
    MapPreparation& operator=(const MapPreparation&) = delete;

    /// Whether the plan can be read without delay.
    bool IsDone() const;

    /// Gives the parts of a map's file, and their soft light if that was prepared.
    static Setting Take(const std::filesystem::path& file);

private:
    std::shared_ptr<const void> m_Known; ///< the plan, if it is loaded still
    std::filesystem::path m_File;
    std::future<Setting> m_Built;
};
