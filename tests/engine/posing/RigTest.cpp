#include "engine/posing/Rig.h"

#include "engine/scene/SceneFixture.h"
#include "engine/scene/SceneObject.h"

#include <cmath>

static constexpr float CLOSE = 0.002f; ///< in metres
static const glm::vec3 RIGHT_FIST{-0.025f, -0.075f, 0};

class RigTest : public SceneFixture
{
protected:
    RigTest()
    {
        Resources::AddFolder("assets");
        m_Figure = SceneObject::Create("Figure");
        m_Rig = m_Figure->Add<Rig>();
        m_Rig->Stand = Load("legs/Stand");
        m_Rig->Walk = Load("legs/Walk");
        m_Rig->Run = Load("legs/Run");
        m_Rig->Settle();
    }

    static Asset<Clip> Load(const std::string& path) { return Resources::Load<Clip>(path); }

    Asset<Clip> Make(const std::string& name, std::string_view text) const
    {
        Write("clips/" + name + ".yaml", text);
        return Load(name);
    }

    SceneObject& Bone(std::string_view name) const { return *m_Figure->Find(name); }

    /// A weapon that takes both hands.
    static Ref<SceneObject> MakeRifle(Ref<SceneObject> parent)
    {
        const auto rifle = SceneObject::Create("Rifle", parent);
        SceneObject::Create("RightHand", rifle)->LocalPosition = {0, -0.02f, 0};
        SceneObject::Create("LeftHand", rifle)->LocalPosition = {0, 0.07f, 0.3f};
        SceneObject::Create("Magazine", rifle)->LocalPosition = {0, -0.1f, 0.15f};
        return rifle;
    }

    void ExpectHandsOn(SceneObject& rifle, std::string_view left = "LeftHand") const
    {
        EXPECT_LT(distance(Bone("RightHand").PointToWorld(RIGHT_FIST), rifle.Find("RightHand")->Position()), CLOSE);
        EXPECT_LT(distance(Bone("LeftGrip").Position(), rifle.Find(left)->Position()), CLOSE);
    }

    /// How many degrees something points down.
    static float PitchOf(const SceneObject& object) { return -glm::degrees(std::asin(object.Forward().y)); }

    Ref<SceneObject> m_Figure;
    Ref<Rig> m_Rig;
};

TEST_F(RigTest, HandsStayOnTheWeaponWhereverItRunsAndAims)
{
    m_Figure->LocalPosition = {4, 1, -9};
    m_Figure->SetLocalAngles({0, 70, 0});
    const auto rifle = MakeRifle(&Bone("Weapon"));
    m_Rig->Hold = Load("holds/Rifle");
    m_Rig->Velocity = {4, 0, 3};
    for (const auto& [look, aim] : {std::pair{0.0f, 0.0f}, {40, 40}, {310, -50}, {-90, -75}})
    {
        m_Rig->Pitch = look;
        RunFrames(17);
        ExpectHandsOn(*rifle);
        EXPECT_NEAR(PitchOf(*rifle), aim, 0.1f);
        EXPECT_NEAR(dot(rifle->Right(), m_Figure->Right()), 1, 1e-3f);
        EXPECT_NEAR(distance(Bone("LeftForearm").Position(), Bone("LeftHand").Position()), 0.27f, CLOSE);
    }

    m_Rig->AimWeight = 0;
    RunFrames(3);
    EXPECT_LT(PitchOf(*rifle), -30);
    RunFrames(10);
    EXPECT_NEAR(PitchOf(*rifle), 0, 0.1f);
}

TEST_F(RigTest, AReloadTakesTheLeftHandToTheMagazineAndBack)
{
    SceneObject::Create("Put away", &Bone("Weapon"))->SetActive(false);
    const auto rifle = MakeRifle(&Bone("Weapon"));
    SceneObject::Create("LeftHand", Bone("Weapon").Find("Put away"));
    m_Rig->Hold = Load("holds/Rifle");
    m_Rig->Action = Load("actions/Reload");
    const auto loose = SceneObject::Create("LooseMagazine", rifle);
    SceneObject::Create("Grasp", loose)->LocalPosition = rifle->Find("Magazine")->LocalPosition;
    for (const auto& [time, anchor] :
         {std::pair{0.0f, "LeftHand"}, {0.16f, "Magazine"}, {0.46f, "LooseMagazine/Grasp"}, {7, "LeftHand"}})
    {
        m_Rig->ActionTime = time;
        RunFrames(12);
        ExpectHandsOn(*rifle, anchor);
        EXPECT_EQ(length(loose->LocalPosition) > CLOSE, time == 0.46f);
    }
}

TEST_F(RigTest, InFirstPersonItCarriesAModelThatStandsElsewhere)
{
    const auto rifle = MakeRifle({});
    m_Figure->LocalPosition = {0, 1.7f, 0};
    m_Rig->IsFirstPerson = true;
    m_Rig->Held = rifle;
    m_Rig->Hold = Make("View", "keys: [{Weapon: [0, 0, 0, 0.2, -0.25, 0.5]}]");
    m_Rig->Settle();
    EXPECT_LT(distance(rifle->Position(), {0.2f, 1.45f, 0.5f}), CLOSE);
    ExpectHandsOn(*rifle);

    rifle->Destroy();
    RunFrames(1);
    EXPECT_EQ(TakeLog(LogType::Exception), std::vector<std::string>());
}

TEST_F(RigTest, StepsGoByDistanceAndBackwardsInReverse)
{
    const auto stepsAfter = [&](float speed, int frames) {
        m_Rig->Velocity = {0, 0, speed};
        m_Rig->Settle();
        RunFrames(frames);
        return std::pair{Bone("LeftFoot").Position(), Bone("RightFoot").Position()};
    };
    const float strideInASecond = m_Rig->Run->Stride;
    const auto [left, right] = stepsAfter(2 * strideInASecond, 0);
    EXPECT_GT(left.z, right.z + 0.5f);
    const auto otherStep = stepsAfter(2 * strideInASecond, 15);
    EXPECT_LT(distance(otherStep.second, left * glm::vec3(-1, 1, 1)), CLOSE);
    EXPECT_LT(distance(stepsAfter(3 * strideInASecond, 10).first, left), CLOSE);

    stepsAfter(2 * strideInASecond, 4);
    EXPECT_LT(distance(stepsAfter(-2 * strideInASecond, 4).first, left), CLOSE);
}

TEST_F(RigTest, HipsTurnIntoAStrafeAndTheChestStaysAhead)
{
    for (const auto& [velocity, side] : {std::pair{glm::vec3(6, 0, 0), 1}, {{-6, 0, 0}, -1}, {{4, 0, -4}, -1}})
    {
        m_Rig->Velocity = velocity;
        RunFrames(40);
        EXPECT_GT(Bone("Body").Forward().x * side, 0.6f);
        EXPECT_NEAR(Bone("UpperBody").Forward().x, 0, 0.1f);
    }
}

TEST_F(RigTest, TheLowestFootIsOnTheGround)
{
    m_Rig->Legs = Make("Squat", "keys: [{Body: [], LeftUpperLeg: [-60], LeftLowerLeg: [120], LeftFoot: [-60], "
                                "RightUpperLeg: [-60], RightLowerLeg: [120], RightFoot: [-60]}]");
    m_Rig->Settle();
    EXPECT_NEAR(Bone("LeftFoot").Position().y, 0.1f, CLOSE);
    EXPECT_NEAR(Bone("Body").Position().y, 0.55f, CLOSE);
}

TEST_F(RigTest, ClipsBlendInWithoutAJumpAndWhatIsPlayedOnceEnds)
{
    const auto level = Make("Level", "keys: [{Weapon: [0, 0, 0, 0.1, 0.2, 0.3]}]");
    m_Rig->Hold = level;
    m_Rig->Settle();
    m_Rig->Hold = Make("Down", "keys: [{Weapon: [60, 0, 0, 0.1, 0.2, 0.3]}]");
    RunFrames(6);
    const float onTheWay = PitchOf(Bone("Weapon"));
    EXPECT_NEAR(onTheWay, 45, 3);
    m_Rig->Hold = level;
    RunFrames(1);
    EXPECT_NEAR(PitchOf(Bone("Weapon")), onTheWay - 10, 3);
    RunFrames(9);

    const auto jolt = Make("Jolt", "{seconds: 0.2, adds: true, fade: 0, keys: [{}, {Weapon: [-20]}, {}]}");
    for (int shot = 0; shot < 2; ++shot)
    {
        m_Rig->Play(jolt);
        RunFrames(6);
        EXPECT_NEAR(PitchOf(Bone("Weapon")), -20, 0.1f);
    }
    RunFrames(7);
    EXPECT_NEAR(PitchOf(Bone("Weapon")), 0, 0.1f);

    m_Figure->SetActive(false); // a figure from a pool shows nothing of its last life
    m_Rig->Hold = Load("Down");
    m_Figure->SetActive(true);
    RunFrames(1);
    EXPECT_NEAR(PitchOf(Bone("Weapon")), 60, 0.1f);
}

TEST_F(RigTest, NoOddNumberReachesABone)
{
    MakeRifle(&Bone("Weapon"));
    m_Rig->Hold = Make("InTheShoulder", "keys: [{Body: [], UpperBody: [], Weapon: [0, 0, 0, 0.21, 0.36, 0.075]}]");
    m_Rig->Action = Load("actions/Reload");
    for (const float odd : {NAN, INFINITY, 1e30f, 0.0f})
    {
        m_Rig->Velocity = glm::vec3(odd);
        m_Rig->Pitch = m_Rig->AimWeight = m_Rig->ActionTime = odd;
        m_Figure->LocalScale = glm::vec3(odd == 0 ? 0 : 1);
        RunFrames(2);
        RunFrames(1, 0);
        for (const auto& bone : m_Figure->Children())
        {
            EXPECT_LT(length(bone->LocalPosition), 3) << bone->Name << " with " << odd;
            EXPECT_NEAR(length(bone->LocalRotation), 1, 1e-3f) << bone->Name << " with " << odd;
        }
    }
}

TEST_F(RigTest, ABrokenClipGivesOneErrorWithItsLine)
{
    const std::pair<const char*, const char*> cases[] = {
        {"keys:\n- {Tail: [1]}", ":2: There is no bone 'Tail'"},
        {"keys:\n- {}\n- {Head: [nan]}", ":3: 'nan' is no"},
        {"keys:\n- {Head: [1, 2, 3, 4, 5, 6, 7]}", ":2: A bone takes"},
        {"keys:\n- {}\n- {time: 0.6}\n- {time: 0.6}", ":4: The times of keys"},
        {"keys:\n- {time: 0.5}", ":2: The times of keys"},
        {"keys: [{}]\nspeed: 2", ":2: There is no 'speed'"},
        {"seconds: 0\nkeys: [{}]", ":1: A clip takes some seconds"},
        {"seconds: 1", ":1: A clip needs a key"},
    };
    for (int number = 0; const auto& [text, error] : cases)
    {
        const auto name = "Broken" + std::to_string(++number);
        EXPECT_FALSE(Make(name, text));
        EXPECT_FALSE(Load(name));
        const auto errors = TakeLog(LogType::Error);
        ASSERT_EQ(errors.size(), 1u) << text;
        EXPECT_NE(errors[0].find(name + ".yaml" + error), std::string::npos) << errors[0];
    }
}
