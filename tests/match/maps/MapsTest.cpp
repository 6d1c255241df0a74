#include "engine/Engine.h"
#include "engine/physics/CharacterController.h"
#include "engine/physics/Physics.h"
#include "engine/render/PictureSheet.h"
#include "engine/scene/SceneFixture.h"
#include "engine/world/Camera.h"
#include "engine/world/Scenery.h"
#include "match/maps/MapPlan.h"
#include "match/maps/MapPreparation.h"
#include "server/matches/ground/MapGround.h"
#include "server/web/Catalogue.h"

#include <random>
#include <set>

static constexpr glm::vec3 UP{0, 1, 0};
static constexpr float EYE = 1.65f;   // metres above the feet
static constexpr float WAIST = 0.95f; // the middle of the capsule
static constexpr float RADIUS = 0.4f;
static constexpr std::size_t MOST_TRIANGLES = 60'000;

static std::string Told(const MapPlace& place)
{
    return Format("({0}, {1}, {2})", place.X, place.Y, place.Z);
}

/// Holds each map that ships to what the game and its rooms count on.
class MapsTest : public SceneFixture, public testing::WithParamInterface<std::string>
{
protected:
    MapsTest()
    {
        Resources::AddFolder("assets");
        m_Plan = Resources::Load<MapPlan>(GetParam());
    }

    void Show() const { SceneObject::Create("Scenery")->Add<Scenery>()->Show(m_Plan->Scenery); }

    std::vector<MapPlace> Spawns(std::optional<SpawnPointType> type = {}, std::optional<TeamID> team = {}) const
    {
        std::vector<MapPlace> found;
        for (const auto& spawns : m_Plan->Places.Spawns)
            if (type.value_or(spawns.Type) == spawns.Type && team.value_or(spawns.Team) == spawns.Team)
                found.insert(found.end(), spawns.At.begin(), spawns.At.end());
        return found;
    }

    /// All places that somebody must get to.
    std::vector<MapPlace> Goals() const
    {
        auto places = m_Plan->Places;
        places.Props.erase("drop_ship"); // it hovers
        auto goals = Spawns();
        goals.insert(goals.end(), places.Containers.begin(), places.Containers.end());
        for (const auto* kinds : {&places.Pickups, &places.Props})
            for (const auto& [id, at] : *kinds)
                goals.insert(goals.end(), at.begin(), at.end());
        for (const auto& teleporter : places.Teleporters)
            goals.insert(goals.end(), {teleporter.At, teleporter.Target});
        return goals;
    }

    Asset<MapPlan> m_Plan;
};

TEST_P(MapsTest, EveryPlaceHasRoomAndAWayToIt)
{
    Show();
    const auto& ways = MapGround::Of(GetParam()).get().Ways();
    std::vector starts{Spawns().front()};
    for (const auto& teleporter : m_Plan->Places.Teleporters)
        starts.push_back(teleporter.Target);
    for (const auto& goal : Goals())
    {
        const auto feet = goal.Position();
        const auto isTaken = [&](float height) { return Physics::CheckSphere(feet + height * UP, RADIUS); };
        EXPECT_FALSE(isTaken(0.5f) || isTaken(WAIST) || isTaken(1.4f)) << "no room at " << Told(goal);
        EXPECT_TRUE(Physics::Raycast(feet + 0.1f * UP, -UP, 0.25f)) << "no ground at " << Told(goal);
        const auto leadsThere = [&](const MapPlace& start) {
            const auto path = ways.FindPath(start.Position(), feet);
            return path.Arrives && distance(path.Corners.back(), feet) < 0.6f;
        };
        EXPECT_TRUE(std::ranges::any_of(starts, leadsThere)) << "no way to " << Told(goal);
    }
}

TEST_P(MapsTest, NobodyWalksOutOfIt)
{
    Show();
    const auto walker = SceneObject::Create("Walker");
    const auto capsule = walker->Add<CharacterController>();
    const Bounds arena{m_Plan->Scenery->Place.Low, m_Plan->Scenery->Place.High};
    std::minstd_rand random;
    for (const auto& start : Goals())
    {
        walker->SetPosition(start.Position() + WAIST * UP);
        for (int leg = 0; leg < 4; ++leg)
        {
            const float heading = glm::radians(static_cast<float>(random() % 360));
            for (int stride = 0; stride < 50; ++stride)
                capsule->Move({0.8f * std::sin(heading), -0.3f, 0.8f * std::cos(heading)});
            const auto at = walker->Position();
            ASSERT_TRUE(at.y > 0 && arena.Meets({at, at})) << "from " << Told(start) << " to " << at.x << ", " << at.z;
        }
    }
}

TEST_P(MapsTest, EachOfItsModesHasWhatItNeeds)
{
    using enum SpawnPointType;
    const auto catalogue = ReadCatalogue("server/catalogue", "assets/maps");
    const auto& map = **std::ranges::find(catalogue.Maps, GetParam(), &Models::Map::Id);
    const auto has = [&](const char* mode) { return std::ranges::count(map.SupportedGameModes, mode) > 0; };
    const auto expectHidden = [&](const MapPlace& one, const MapPlace& enemy) {
        EXPECT_TRUE(distance(one.Position(), enemy.Position()) >= 15 &&
                    !MapGround::Of(GetParam()).get().IsInSight(one.Position() + EYE * UP, enemy.Position() + EYE * UP))
            << Told(one) << " is open to " << Told(enemy);
    };

    for (const auto team : {TeamID::Alpha, TeamID::Delta})
        EXPECT_EQ(Spawns(TeamDeathmatch, team).size(), has("TeamDeathmatch") ? 5u : 0u);
    for (const auto& alpha : Spawns(TeamDeathmatch, TeamID::Alpha))
        for (const auto& delta : Spawns(TeamDeathmatch, TeamID::Delta))
            expectHidden(alpha, delta);

    const auto loners = Spawns(Deathmatch);
    EXPECT_EQ(loners.size(), has("Elimination") || has("Mayhem") || has("Infected") ? 10u : 0u);
    for (std::size_t one = 0; one < loners.size(); ++one)
        for (std::size_t other = 0; other < one; ++other)
            expectHidden(loners[one], loners[other]);

    std::set<int32_t> ids;
    for (const auto& prop : map.Props)
        EXPECT_TRUE(ids.insert(prop->Id).second) << *prop->PropId << " has the id of another";
    EXPECT_EQ(map.SpawnPoints.size(), Spawns().size());
    EXPECT_LE(m_Plan->Scenery->Place.Parts->Indices.size() / 3, MOST_TRIANGLES);

    if (!has("Scavenge"))
        return;
    EXPECT_EQ(std::tuple(Spawns(Cooperative).size(), Spawns(Infected).size()), std::tuple(4u, 8u));
    EXPECT_GE(map.PropSpawnPoints.size(), 3u);
    for (const auto& container : m_Plan->Places.Containers)
        EXPECT_NEAR(distance(container.Position(), m_Plan->Places.Props.at("drop_zone").at(0).Position()), 40, 10)
            << Told(container);
}

TEST_P(MapsTest, IsSeenFromItsSpawnsAndFromAbove)
{
    constexpr std::size_t VIEWS = 7;
    Engine engine("Maps", true);
    const auto eye = SceneObject::Create("Eye");
    eye->Add<Camera>();
    Show();
    std::filesystem::create_directories("build/pictures");
    PictureSheet sheet("build/pictures/" + GetParam() + ".png");
    Picture last;
    const auto look = [&](const glm::vec3& from, const glm::vec3& angles) {
        eye->LocalPosition = from;
        eye->SetLocalAngles(angles);
        RunFrames(1, 0);
        const auto before = std::exchange(last, engine.TakePicture());
        EXPECT_TRUE(before.Pixels != last.Pixels);
        sheet.Add(last);
    };
    const auto spawns = Spawns();
    for (std::size_t view = 0; view < VIEWS; ++view)
    {
        const auto& spawn = spawns[view * spawns.size() / VIEWS];
        look(spawn.Position() + EYE * UP, static_cast<float>(spawn.Yaw) * UP);
    }
    look({0, 75, -40}, {64, 0, 0});
}

INSTANTIATE_TEST_SUITE_P(, MapsTest, testing::Values("training_ground", "harbour", "refinery", "stadium"),
                         [](const auto& map) { return map.param; });

TEST(MapPreparationTest, APlanTakesWhatAnotherThreadHasBuilt)
{
    Resources::AddFolder("assets");
    const Display display("Map", true);
    MapPreparation preparation("observatory");
    while (!preparation.GoOn())
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    const auto plan = Resources::Load<MapPlan>("observatory");
    EXPECT_FALSE(plan->Scenery->Place.Parts->Bodies.empty());
    EXPECT_TRUE(plan->Scenery->Place.SoftLight);
    EXPECT_TRUE(MapPreparation("observatory").GoOn()) << "since the plan is there already";
}

TEST(MapPreparationTest, ABrokenShaderEndsNoLoad)
{
    const auto folder = std::filesystem::temp_directory_path() / ("skarnfell-shaders-" + std::to_string(getpid()));
    std::filesystem::create_directories(folder / "shaders");
    std::ofstream(folder / "shaders/Water.glsl") << "broken";
    Resources::AddFolder("assets");
    Resources::AddFolder(folder);
    const Display display("Map", true);
    int errors = 0;
    Log::OnMessage.Add([&](const LogMessage& message) { errors += message.Type == LogType::Exception; });

    MapPreparation common;
    while (!common.GoOn())
        continue;
    EXPECT_EQ(errors, 1);
    Log::OnMessage.Clear();
    std::filesystem::remove_all(folder);
}
