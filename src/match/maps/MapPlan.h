#pragma once

#include "engine/render/world/Stage.h"
#include "match/maps/MapPlaces.h"

/// A map as its one file tells it. The scene, the room and the tool that draws banners and minimaps all go by it.
///
///     Light: Dusk
///     Weather: [1100, 0.42, -1.4]
///     Low: [-40, -2, -44]
///     High: [40, 22, 44]
///     Places: {Spawns: [{type: Deathmatch, at: [[4, 0, -30, 90]]}], Pickups: {ammo: [[0, 2.6, 8]]}}
///     Parts: [{of: quay, box: [70, 4, 80], at: [0, -2, 0]}, {model: props/Crane, at: [-24, 0, 10]}]
///     Shots: {Banner: {at: [-34, 7, -2], turn: [0, 42, 0], view: 38}}
struct MapPlan
{
    std::shared_ptr<Stage> Scenery;
    MapPlaces Places;
};

template <> struct AssetKind<MapPlan>
{
    static constexpr std::string_view FOLDER = "maps";
    static constexpr std::string_view ENDINGS[] = {".yaml"};
    static std::shared_ptr<const MapPlan> Read(const std::filesystem::path& file);
};
