#include "match/maps/MapPlan.h"

#include "engine/model/Model.h"
#include "engine/scene/DataReader.h"
#include "match/maps/MapPreparation.h"

static constexpr std::string_view READ_APART[] = {"Parts", "Places", "Shots"};

std::shared_ptr<const MapPlan> AssetKind<MapPlan>::Read(const std::filesystem::path& file)
{
    const auto data = DataNode::ReadFile(file);
    auto scenery = MapPreparation::Take(file);
    DataReader().ReadFields(*data, TypeOf<Setting>(), &scenery, READ_APART);
    return std::make_shared<MapPlan>(std::make_shared<Stage>(std::move(scenery)), MapPlaces::Read(*data));
}
