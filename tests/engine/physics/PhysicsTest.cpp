#include "engine/physics/Physics.h"

#include "engine/base/Random.h"
#include "engine/physics/CharacterController.h"
#include "engine/physics/ColliderGroup.h"
#include "engine/physics/Joint.h"
#include "engine/scene/SceneFixture.h"
#include "engine/scene/Time.h"

static const glm::vec3 DOWN(0, -1, 0);
static const glm::vec3 AHEAD(0, 0, 1);
static constexpr float STANDING = 0.92f; ///< the height of a walker's centre

class PhysicsTest : public SceneFixture
{
protected:
    PhysicsTest()
    {
        Frame::Add(FrameStep::Physics, Physics::Step);
        m_Floor = Box({0, -0.5f, 0}, {200, 1, 200}, {}, true);
    }

    template <class T> static Ref<T> Make(const glm::vec3& position, Ref<SceneObject> parent = {})
    {
        const auto object = SceneObject::Create("Thing", parent);
        object->LocalPosition = position;
        return object->Add<T>();
    }

    static Ref<BoxCollider> Box(const glm::vec3& position, const glm::vec3& size, const glm::vec3& angles = {},
                                bool isStatic = false)
    {
        const auto box = Make<BoxCollider>(position);
        box->Object().SetLocalAngles(angles);
        box->Object().IsStatic = isStatic;
        box->Size = size;
        box->Reshape();
        return box;
    }

    static void Steps(int count) { RunFrames(count, Time::PHYSICS_STEP); }

    Ref<BoxCollider> m_Floor;
};

TEST_F(PhysicsTest, NoRayPassesALargeFloorAndEachKnowsItsNormal)
{
    for (int i = 0; i < 2000; ++i)
    {
        const auto direction = Random::InUnitSphere() + DOWN * 1.1f;
        const auto hit = Physics::Raycast(glm::vec3(0, 2, 0) + Random::InUnitSphere(), direction, INFINITY);
        ASSERT_TRUE(hit);
        ASSERT_EQ(hit->Normal, -DOWN);
        ASSERT_NEAR(hit->Point.y, 0, 1e-4f);
    }
    EXPECT_FALSE(Physics::Raycast({0, 2, 0}, {}, 10));
    EXPECT_FALSE(Physics::Raycast({0, NAN, 0}, DOWN, 10));
    EXPECT_FALSE(Physics::Raycast({0, 2, 0}, DOWN, 1.9f));
    EXPECT_FALSE(Physics::Raycast({0, -0.5f, 0}, DOWN, 10)) << "it begins inside";
}

TEST_F(PhysicsTest, NoRaySlipsThroughWhereTwoBoxesTouch)
{
    for (const float turn : {0.0f, 30.0f, 90.0f, 200.0f})
    {
        const auto frame = SceneObject::Create("Frame");
        frame->LocalPosition = {3, 2, 5};
        frame->SetLocalAngles({0, turn, 0});
        for (const float side : {-1.0f, 1.0f})
        {
            const auto box = Make<BoxCollider>({side, 0, 0}, frame);
            box->Size = glm::vec3(2);
            box->Reshape();
        }
        const glm::vec3 from(0, 0.5f, -3);
        EXPECT_TRUE(Physics::Linecast(frame->PointToWorld(from), frame->PointToWorld(-from))) << turn;
        frame->Destroy();
    }
    EXPECT_FALSE(Physics::Linecast({0, 0, 0}, {0, 0, 9})) << "it only glides over the floor";
}

TEST_F(PhysicsTest, QueriesSeeCollidersWhereTheyAreNowAndHeedMasksAndTriggers)
{
    const auto figure = Make<ColliderGroup>({50, 0, 0});
    const auto limb = Make<CapsuleCollider>({0, 1, 0}, &figure->Object());
    limb->Object().Layer = 9;
    const auto ball = Make<SphereCollider>({0, 1, 8});
    const auto volume = Box({0, 1, 2}, glm::vec3(1));
    volume->IsTrigger = true;
    const glm::vec3 eye(0, 1, 0);
    EXPECT_EQ(Physics::Raycast(eye, AHEAD, 20)->Struck, ball);
    EXPECT_EQ(Physics::Raycast(eye, AHEAD, 20, Physics::ALL_LAYERS, TriggerVolumes::Met)->Struck, volume);

    figure->Object().LocalPosition = {0, 0, 5};
    ball->Object().LocalScale = glm::vec3(2);
    const auto hits = Physics::RaycastAll(eye, AHEAD, 20);
    ASSERT_EQ(hits.size(), 2u);
    EXPECT_NEAR(hits[0].Distance, 4.6f, 1e-4f);
    EXPECT_NEAR(hits[1].Distance, 7, 1e-4f);
    EXPECT_NEAR(Physics::Raycast({0, 5, 5}, DOWN, 20)->Point.y, 1.9f, 1e-4f);
    EXPECT_EQ(Physics::Linecast(eye, {0, 1, 20}, 1)->Struck, ball);

    const glm::vec3 beside(0.8f, 1, 0);
    EXPECT_TRUE(Physics::CapsuleCastAll(beside, beside + AHEAD, 0.3f, AHEAD, 20, 1 << 9).empty());
    EXPECT_EQ(Physics::CapsuleCastAll(beside, beside + AHEAD, 0.5f, AHEAD, 20, 1 << 9).at(0).Struck, limb);
    EXPECT_EQ(Physics::OverlapSphere({0, 1.6f, 6}, 1.3f), (std::vector<Ref<Collider>>{limb, ball}));
    limb->SetEnabled(false);
    EXPECT_FALSE(Physics::CheckSphere({0, 1, 5}, 0.5f));
}

TEST_F(PhysicsTest, AWalkerClimbsLowStepsAndGentleSlopesOnly)
{
    const struct
    {
        float Height, Slope;
        bool Climbs;
    } CASES[] = {{0.3f, 0, true}, {0.4f, 0, false}, {0, 50, true}, {0, 60, false}};
    for (const auto& [height, slope, climbs] : CASES)
    {
        const auto obstacle = Box({0, height - 0.5f, 12}, {4, 1, 20}, {-slope, 0, 0}, true);
        const auto walker = Make<CharacterController>({0, STANDING, 0});
        for (int i = 0; i < 150; ++i)
            ASSERT_TRUE(walker->Move(AHEAD * 0.1f + DOWN * 0.02f).Below) << height << " " << slope;
        EXPECT_EQ(walker->Object().Position().y > STANDING + 0.25f, climbs) << height << " " << slope;

        walker->Move(DOWN * 0.02f);
        const auto rest = walker->Object().Position();
        walker->Move(DOWN * 0.02f);
        walker->Move(glm::vec3(NAN));
        EXPECT_LT(distance(walker->Object().Position(), rest), 1e-4f);
        obstacle->Object().Destroy();
        walker->Object().Destroy();
    }
}

TEST_F(PhysicsTest, ADashSlidesAlongAThinWallThatHasJustMovedThere)
{
    Box({}, {40, 4, 0.02f})->Object().LocalPosition = {0, 2, 2};
    const auto walker = Make<CharacterController>({0, STANDING, 0});
    EXPECT_TRUE(walker->Move({5, -0.1f, 5}).Sides);
    EXPECT_LT(distance(walker->Object().Position(), glm::vec3(5, STANDING, 1.57f)), 0.01f);
}

TEST_F(PhysicsTest, AVolumeTellsWhoComesStaysAndLeavesInWhateverWay)
{
    const auto volume = Box({0, 1, 0}, glm::vec3(2), {0, 45, 0});
    volume->IsTrigger = true;
    std::string told;
    volume->OnTriggerEnter.Add([&](Ref<Collider>) { told += "<"; });
    volume->OnTriggerStay.Add([&](Ref<Collider>) { told += "."; });
    volume->OnTriggerExit.Add([&](Ref<Collider>) { told += ">"; });
    const auto walker = Make<CharacterController>({1.3f, STANDING, 1.3f}); // within its bounds only
    const auto stepsAt = [&](const glm::vec3& position, int count) {
        walker->Object().SetPosition(position);
        for (; count > 0; --count)
            Physics::Step();
    };
    stepsAt(walker->Object().Position(), 1);
    stepsAt({0, 1, 0}, 2);
    stepsAt({9, 1, 0}, 1);
    stepsAt({0, 1, 0}, 1);
    walker->SetEnabled(false);
    Physics::Step();
    EXPECT_EQ(told, "<..><.>");

    walker->SetEnabled(true);
    volume->OnTriggerEnter.Add([&](Ref<Collider> visitor) { visitor->Object().Destroy(); });
    Steps(3);
    EXPECT_EQ(told, "<..><.><");
    EXPECT_TRUE(m_Log.empty());
}

TEST_F(PhysicsTest, AThrownBodyTellsOfTheThinWallItMeetsAndMayEndThere)
{
    const auto wall = Box({0, 2, 10}, {10, 4, 0.05f}, {}, true);
    const auto ball = Make<SphereCollider>({0, 2, 0});
    ball->Object().LocalScale = glm::vec3(0.2f);
    const auto body = ball->Object().Add<RigidBody>();
    std::vector<Hit> contacts;
    body->OnCollisionEnter.Add([&](const Hit& hit) {
        contacts.push_back(hit);
        body->Object().Destroy();
    });
    body->AddImpulse(AHEAD * 40.0f);
    Steps(50);
    ASSERT_EQ(contacts.size(), 1u);
    EXPECT_EQ(contacts[0].Struck, wall);
    EXPECT_LT(contacts[0].Normal.z, -0.99f);
    EXPECT_NEAR(contacts[0].Point.z, 9.975f, 0.05f);
}

TEST_F(PhysicsTest, JoinedBodiesStayTogetherComeToRestAndSinkWithoutTheirColliders)
{
    std::vector<Ref<RigidBody>> limbs;
    for (const float height : {2.0f, 1.5f})
    {
        const auto box = Box({0, height, 0}, {0.2f, 0.5f, 0.2f});
        box->Centre = DOWN * 0.25f;
        box->Reshape();
        limbs.push_back(box->Object().Add<RigidBody>());
    }
    limbs[1]->Object().Add<Joint>()->Connected = limbs[0];
    limbs[0]->AddImpulse(AHEAD * 2.0f);
    Steps(300);
    EXPECT_LT(distance(limbs[0]->Object().PointToWorld(DOWN * 0.5f), limbs[1]->Object().Position()), 0.03f);
    EXPECT_NEAR(limbs[0]->Object().Position().y, 0.12f, 0.1f);
    EXPECT_EQ(limbs[0]->Velocity, glm::vec3(0));

    for (const auto& limb : limbs)
        limb->Object().Get<Collider>()->SetEnabled(false);
    Steps(50);
    EXPECT_LT(limbs[1]->Object().Position().y, -2);

    limbs[0]->SetKinematic(true);
    const auto stopped = limbs[0]->Object().Position();
    Steps(5);
    EXPECT_EQ(limbs[0]->Object().Position(), stopped);
}
