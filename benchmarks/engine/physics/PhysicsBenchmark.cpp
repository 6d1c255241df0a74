/*
 * Times the engine's raycast against Bullet's own on the same geometry, and a character
 * controller's move by itself. Arena draws the map, the figures and the shots from a fixed seed;
 * CastRays builds it as scene objects through Build, while CastBulletRays puts the same boxes
 * straight into a collision world. Both then cycle through the same shots, so the ratio compares
 * equal work. MoveACapsule uses only the built scene and has no yardstick.
 */
#include "Comparison.h"
#include "engine/base/Random.h"
#include "engine/physics/Bullet.h"
#include "engine/physics/CharacterController.h"
#include "engine/physics/ColliderGroup.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Frame.h"
#include "engine/scene/SceneObject.h"

#include <deque>

static constexpr int OBSTACLE_COUNT = 800;
static constexpr int FIGURE_COUNT = 30;
static constexpr int LIMB_COUNT = 11;
static constexpr int RAY_COUNT = 1'024;
static constexpr float HALF_WIDTH = 40; ///< of the arena
static constexpr float REACH = 100;

/// A map with figures in it, and shots across it; the same at every call.
struct Arena
{
    struct Block
    {
        glm::vec3 Position, Size;
        glm::quat Rotation{1, 0, 0, 0};
    };

    static glm::vec3 Somewhere(float height)
    {
        return {Random::Range(-HALF_WIDTH, HALF_WIDTH), height, Random::Range(-HALF_WIDTH, HALF_WIDTH)};
    }

    Arena()
    {
        // Both ray benchmarks make an Arena of their own, and the seed gives them the same one.
        // The order of the draws matters as well: another draw in between would shift all that
        // follow.
        Random::Seed(1);
        // The ground is 80 m square and 1 m thick with its centre at -0.5, so its top lies at
        // height 0.
        Map.push_back({{0, -0.5f, 0}, {2 * HALF_WIDTH, 1, 2 * HALF_WIDTH}});
        for (int i = 0; i < OBSTACLE_COUNT; ++i)
            Map.push_back({Somewhere(Random::Range(0.0f, 6.0f)), abs(Random::InUnitSphere()) * 2.0f + 0.3f,
                           angleAxis(Random::Range(0.0f, 3.0f), glm::vec3(0, 1, 0))});
        for (int i = 0; i < FIGURE_COUNT; ++i)
            Figures.push_back(Somewhere(0));
        for (int i = 0; i < LIMB_COUNT; ++i)
            Limbs.push_back(
                {glm::vec3(0, 1, 0) + Random::InUnitSphere() * glm::vec3(0.4f, 0.8f, 0.3f), glm::vec3(0.3f)});
        for (int i = 0; i < RAY_COUNT; ++i)
        {
            const auto eye = Somewhere(1.6f);
            // Aims 1 m above a figure's position. The figures take turns: shots 1 and 31 both go
            // at figure 1.
            Shots.emplace_back(eye, normalize(Figures[i % FIGURE_COUNT] + glm::vec3(0, 1, 0) - eye));
        }
    }

    /// Makes its objects.
    void Build() const
    {
        const auto add = [](const Block& block, Ref<SceneObject> parent) {
            const auto object = SceneObject::Create("block", parent);
            object->LocalPosition = block.Position;
            object->LocalRotation = block.Rotation;
            object->LocalScale = block.Size;
            // Only the map's blocks, which have no parent, are static; limbs hang below a figure.
            object->IsStatic = !parent;
            object->Add<BoxCollider>();
        };
        for (const auto& block : Map)
            add(block, {});
        for (const auto& position : Figures)
        {
            const auto figure = SceneObject::Create("figure");
            figure->LocalPosition = position;
            figure->Add<ColliderGroup>();
            for (const auto& limb : Limbs)
                add(limb, figure);
        }
    }

    std::vector<Block> Map;
    std::vector<glm::vec3> Figures;
    std::vector<Block> Limbs;
    std::vector<std::pair<glm::vec3, glm::vec3>> Shots;
};

static void CastRays(benchmark::State& state)
{
    const Arena arena;
    arena.Build();
    for (std::size_t i = 0; auto _ : state)
    {
        const auto& [eye, direction] = arena.Shots[i++ % RAY_COUNT];
        benchmark::DoNotOptimize(Physics::Raycast(eye, direction, REACH));
    }
    Frame::Quit();
}

static void CastBulletRays(benchmark::State& state)
{
    const Arena arena;
    // Deques, since the world keeps pointers to the objects and these to their shapes, and a deque
    // that grows at its end leaves its elements where they are. The world is declared last so that
    // it is destroyed before what it points to.
    std::deque<btConvexHullShape> shapes;
    std::deque<btCollisionObject> objects;
    btDefaultCollisionConfiguration configuration;
    btCollisionDispatcher dispatcher(&configuration);
    btDbvtBroadphase broadphase;
    btCollisionWorld world(&dispatcher, &broadphase, &configuration);
    const auto add = [&](const Arena::Block& block, const glm::vec3& origin) {
        auto& shape = shapes.emplace_back();
        // The three bits of the number pick the side on each axis: corner 5 is 101, which gives
        // (1, 0, 1) and, less 0.5, half the size towards +x, -y and +z.
        for (int corner = 0; corner < 8; ++corner)
            shape.addPoint(ToBullet((glm::vec3(corner & 1, corner >> 1 & 1, corner >> 2) - 0.5f) * block.Size));
        auto& object = objects.emplace_back();
        object.setCollisionShape(&shape);
        object.setWorldTransform(ToBullet(origin + block.Position, block.Rotation));
        world.addCollisionObject(&object);
    };
    for (const auto& block : arena.Map)
        add(block, {});
    for (const auto& position : arena.Figures)
        for (const auto& limb : arena.Limbs)
            add(limb, position);
    broadphase.optimize();

    for (std::size_t i = 0; auto _ : state)
    {
        const auto& [eye, direction] = arena.Shots[i++ % RAY_COUNT];
        btCollisionWorld::ClosestRayResultCallback hit(ToBullet(eye), ToBullet(eye + direction * REACH));
        world.rayTest(hit.m_rayFromWorld, hit.m_rayToWorld, hit);
        benchmark::DoNotOptimize(hit.m_closestHitFraction);
    }
}

// A limit of 1 means that the engine's raycast may not be slower than Bullet's.
static const Comparison RAYS("a ray through a map and 30 figures", 1, CastRays, CastBulletRays);

static void MoveACapsule(benchmark::State& state)
{
    Arena().Build();
    const auto walker = SceneObject::Create("walker")->Add<CharacterController>();
    walker->Object().LocalPosition.y = 1;
    for (float angle = 0; auto _ : state)
    {
        // Steps of 0.1 m that turn by 0.01 rad each give a radius of 0.1 / 0.01 = 10, closed after
        // about 628 moves.
        angle += 0.01f; // a circle of 10 m
        walker->Move({0.1f * std::sin(angle), -0.02f, 0.1f * std::cos(angle)});
        if (auto& place = walker->Object().LocalPosition; place.y < 0) // obstacles have led it off the edge
            place = {0, 1, 0};
    }
    Frame::Quit();
}
BENCHMARK(MoveACapsule)->Name("a walker's move");
