#pragma once

#include "engine/render/world/Setting.h"

#include <future>

struct MapPlan;

/// Makes a map ready to be shown, for which no frame has time: its parts and their soft light on another thread, and in
/// steps what the graphics library has to be given.
class MapPreparation
{
public:
    /// Begins with a map. Of the one that has just been played there is nothing to be built; without a map, or for a
    /// scene that is none, it does what all maps need.
    explicit MapPreparation(std::string map = {});
    ~MapPreparation();
    MapPreparation(const MapPreparation&) = delete;
    MapPreparation& operator=(const MapPreparation&) = delete;

    /// Goes on for as long as a frame has time; true once the map can be shown without delay.
    bool GoOn();

    /// Gives the parts of a map's file, and their soft light if that was prepared.
    static Setting Take(const std::filesystem::path& file);

private:
    const std::string m_Map;
    Asset<MapPlan> m_Plan;
    std::filesystem::path m_File; ///< from which the plan has yet to be read
    std::future<Setting> m_Built;
};
