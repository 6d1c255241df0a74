#pragma once

#include "engine/scene/SceneObject.h"
#include "match/maps/MapPlan.h"

/// Stands at the root of a map's scene, and builds below it what the map's plan tells: scenery, props and ladders.
class MapBuilder : public Component
{
public:
    Asset<MapPlan> Plan;

    DESCRIBE_AFTER(Component, MapBuilder, Plan)

private:
    void OnCreate() override;

    void AddProps(const std::string& id, const std::vector<MapPlace>& places);
    void AddTeleporter(const MapTeleporter& teleporter);
    Ref<SceneObject> Add(std::string_view templateName, const MapPlace& place);
};
