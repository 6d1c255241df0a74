#include "match/maps/MapPlan.h"

#include "engine/model/Model.h"
#include "engine/scene/DataReader.h"
#include "match/maps/MapPreparation.h"

static constexpr std::string_view READ_APART[] = {"Parts", "Places", "Shots"};

std::shared_ptr<const MapPlan> AssetKind<MapPlan>::Read(const std::filesystem::path& file)
{
    const auto data = DataNode::ReadFile(file);
    auto plan = std::make_shared<MapPlan>(MapPreparation::Take(file));
    DataReader().ReadFields(*data, TypeOf<Setting>(), &plan->Scenery, READ_APART);
    plan->Places = MapPlaces::Read(*data);
    return plan;
}
