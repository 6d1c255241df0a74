#include "match/maps/MapPlan.h"

#include "engine/model/Model.h"
#include "engine/scene/DataReader.h"

static constexpr std::string_view READ_APART[] = {"Parts", "Places", "Shots"};

std::shared_ptr<const MapPlan> AssetKind<MapPlan>::Read(const std::filesystem::path& file)
{
    const auto data = DataNode::ReadFile(file);
    auto plan = std::make_shared<MapPlan>();
    DataReader().ReadFields(*data, TypeOf<Setting>(), &plan->Scenery, READ_APART);
    plan->Scenery.Parts = std::make_shared<const Model>(Model::Read(data->Get("Parts", DataNode::Kind::List)));
    plan->Places = MapPlaces::Read(*data);
    return plan;
}
