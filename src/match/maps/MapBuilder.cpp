#include "match/maps/MapBuilder.h"

#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/world/Scenery.h"

#include <glm/trigonometric.hpp>

/// The templates of props, by their ids in the catalogue.
static const std::map<std::string_view, std::string_view> PROPS{{"door_arctic", "props/DoorArctic"},
                                                                {"drop_ship", "props/DropShip"},
                                                                {"drop_zone", "props/DropZone"},
                                                                {"explosive_gas", "props/ExplosiveGas"},
                                                                {"hit_target", "props/HitTarget"}};

static const std::map<TeleportType, std::string_view> TELEPORTERS{{TeleportType::Normal, "props/Teleporter"},
                                                                  {TeleportType::Infector, "props/Infector"},
                                                                  {TeleportType::Disinfector, "props/Disinfector"}};

static constexpr auto LADDER = "props/Ladder";
static constexpr auto TARGET = "Target"; ///< the child of a teleporter that marks where it leads

static void Put(SceneObject& object, const MapPlace& place)
{
    object.SetPosition(place.Position());
    object.SetRotation(glm::angleAxis(glm::radians(static_cast<float>(place.Yaw)), glm::vec3(0, 1, 0)));
}

void MapBuilder::OnCreate()
{
    Component::OnCreate();
    SceneObject::Create("Scenery", &Object())->Add<Scenery>()->Show(Plan->Scenery);

    const auto& places = Plan->Places;
    for (const auto& [id, at] : places.Props)
        AddProps(id, at);
    for (const auto& teleporter : places.Teleporters)
        AddTeleporter(teleporter);
    for (const auto& place : places.Ladders)
        Add(LADDER, place);
}

void MapBuilder::AddProps(const std::string& id, const std::vector<MapPlace>& places)
{
    const auto kind = PROPS.find(id);
    if (kind == PROPS.end())
        return Log::Error(Format("A map can't hold the prop '{0}'", id), this);
    for (const auto& place : places)
        Add(kind->second, place);
}

void MapBuilder::AddTeleporter(const MapTeleporter& teleporter)
{
    if (const auto object = Add(TELEPORTERS.at(teleporter.Type), teleporter.At))
        Put(*object->Find(TARGET), teleporter.Target);
}

Ref<SceneObject> MapBuilder::Add(std::string_view templateName, const MapPlace& place)
{
    if (const auto source = Resources::Load<Template>(templateName))
        return source->Instantiate(&Object(), [&](SceneObject& object) { Put(object, place); });
    Log::Error(Format("There is no template '{0}'", templateName), this);
    return {};
}

COMPONENT(MapBuilder)
