#include "server/matches/ground/MapGround.h"

#include "engine/model/Model.h"
#include "engine/model/ModelData.h"
#include "engine/scene/DataReader.h"
#include "match/maps/MapPlan.h"

#include <shared_mutex>

static constexpr float GAP = 1e-4f; // metres by which solids that touch may miss each other

static std::shared_mutex s_Surveying; // shared by all who are at it

// Not through the assets that the game shares: rooms run on a thread of their own.
static MapGround ReadGround(const std::string& mapId)
{
    const std::shared_lock surveying(s_Surveying);
    const auto map = ReadModelData(AssetKind<MapPlan>::FOLDER, mapId);
    Bounds arena;
    DataReader().Read(map->Get("Low", DataNode::Kind::List), TypeOf<glm::vec3>(), &arena.Low);
    DataReader().Read(map->Get("High", DataNode::Kind::List), TypeOf<glm::vec3>(), &arena.High);

    auto model = Model::Read(map->Get("Parts", DataNode::Kind::List));
    std::vector<Solid> obstacles;
    for (auto& body : model.Bodies)
        if (body.IsTangible && body.Shape.Box.Meets(arena))
            obstacles.push_back(std::move(body.Shape));
    return {std::move(obstacles), arena};
}

std::shared_future<MapGround> MapGround::Of(const std::string& mapId)
{
    // They outlast the rooms, and the thread waits for them as it ends: none may go on when the program exits.
    static thread_local std::map<std::string, std::shared_future<MapGround>> s_Surveys;
    auto& survey = s_Surveys[mapId];
    if (!survey.valid())
        survey = std::async(std::launch::async, ReadGround, mapId);
    return survey;
}

bool MapGround::IsSurveying()
{
    return !std::unique_lock(s_Surveying, std::try_to_lock);
}

MapGround::MapGround(std::vector<Solid> obstacles, const Bounds& arena)
    : m_Obstacles(std::move(obstacles))
    , m_Ways(m_Obstacles, arena)
{
}

bool MapGround::IsInSight(const glm::vec3& from, const glm::vec3& to) const
{
    const Bounds passed{min(from, to) - GAP, max(from, to) + GAP};
    return std::ranges::none_of(
        m_Obstacles, [&](const Solid& solid) { return solid.Box.Meets(passed) && solid.Enter(from, to - from, 1); });
}
