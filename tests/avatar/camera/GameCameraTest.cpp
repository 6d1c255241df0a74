#include "avatar/AvatarFixture.h"
#include "avatar/body/MecanimController.h"
#include "avatar/camera/states/RangedKillcamCameraState.h"
#include "engine/render/world/WorldDrawing.h"
#include "engine/world/Camera.h"
#include "engine/world/ModelRenderer.h"

using enum CameraStateType;

class GameCameraTest : public AvatarFixture
{
protected:
    static GameCamera& Rig() { return *GameCamera::Instance(); }
    static float DistanceTo(const Ref<SceneObject>& object)
    {
        return glm::distance(View().Position(), object->Position());
    }

    /// By how many degrees the view misses an object.
    static float Miss(const Ref<SceneObject>& object)
    {
        const glm::vec3 way = glm::normalize(object->Position() - View().Position());
        return glm::degrees(std::acos(std::min(glm::dot(way, View().Forward()), 1.0f)));
    }
};

TEST_F(GameCameraTest, TheReticleStaysOnWhereTheHeadPointsWhileThePlayerRuns)
{
    InputFeed::MoveAxis("Horizontal", 0.7f);
    InputFeed::MoveAxis("Vertical", 0.7f);
    InputFeed::MoveAxis("LookHorizontal", 0.6f);
    float widest = 0;
    for (int frame = 0; frame < 240; ++frame)
    {
        RunFrames(1);
        ASSERT_LT(DistanceTo(m_Me->Head), 1e-4f);
        widest = std::max(widest, glm::distance(View().Forward(), m_Me->Head->Forward()));
    }
    EXPECT_GT(widest, 0);
    EXPECT_LT(widest * 50, 0.15f) << "metres beside a target 50 away";
}

TEST_F(GameCameraTest, GlidesOutOfTheHeadAndKeepsBeforeWalls)
{
    m_Me->SetAvatarMode(AvatarMode::ThirdPerson, WeaponSlotType::MeleeWeapon);
    EXPECT_EQ(Rig().CurrentCameraState(), ThirdPerson);
    for (int frame = 0; frame < 90; ++frame)
    {
        const glm::vec3 before = View().Position();
        RunFrames(1);
        ASSERT_LT(glm::distance(before, View().Position()), 0.25f);
    }
    EXPECT_NEAR(View().Position().z, -Settings::Camera()->TpsDistance, 0.2);
    EXPECT_LT(Miss(m_Me->Head), 0.1f);

    AddWall({1.5f, 2, 0}, {0.2f, 4, 20});
    InputFeed::MoveAxis("LookHorizontal", -1);
    for (int frame = 0; frame < 240; ++frame)
    {
        RunFrames(1);
        ASSERT_LT(View().Position().x, 1.35f);
    }
    EXPECT_NEAR(Spatial::Signed(Motor().HRotation()), 0, 0.1) << "he who stands doesn't turn with the look";
}

TEST_F(GameCameraTest, ASwitchDropsAGlideAndSomeStatesTakeNone)
{
    Rig().TransitToCameraState(ThirdPerson);
    Pass(0.2);
    Rig().SetCameraState(FirstPerson);
    Pass(1);
    EXPECT_LT(DistanceTo(m_Me->Head), 1e-4f);

    Rig().TransitToCameraState(Orbit);
    EXPECT_EQ(TakeLog(LogType::Error), Texts{"Camera does not support Orbit"});
    EXPECT_EQ(Rig().CurrentCameraState(), FirstPerson);

    Rig().SetCameraState(Scope);
    Rig().Camera()->FieldOfView = 15;
    Pass(1);
    EXPECT_EQ(Rig().Camera()->FieldOfView, 15);
}

TEST_F(GameCameraTest, WatchingStatesKeepTheirTargetInSightAndOutliveIt)
{
    for (const auto state : {Orbit, Spawn, Generator, TiltShot, InfectedKillcam, GoPro, Knockdown})
    {
        const auto other = AddPlayer({2, 0, 9});
        Rig().SetCameraState(state, other->Body);
        Pass(1.9);
        EXPECT_TRUE(state == GoPro || state == Knockdown || Miss(other->Body) < 20) << EnumName(state);
        m_Match->DisposeAvatar(other->PhotonNumber());
        Pass(0.2);
        EXPECT_LT(glm::length(View().Position()), 20) << EnumName(state);
    }
}

TEST_F(GameCameraTest, EachDeathHasItsCamera)
{
    using enum PlayerDeathType;
    const struct
    {
        GameMode Mode;
        PlayerDeathType Death;
        uint8_t Attacker;
        bool HasCompany;
        CameraStateType Camera;
    } deaths[] = {
        {GameMode::Mayhem, Falling, 0, false, Orbit},        {GameMode::Mayhem, Exploded, 1, false, Orbit},
        {GameMode::Training, Killed, 2, true, Orbit},        {GameMode::Scavenge, Crushed, 2, true, Orbit},
        {GameMode::Mayhem, Killed, 2, true, RangedKillcam},  {GameMode::Mayhem, Killed, 99, true, RangedKillcam},
        {GameMode::Mayhem, Falling, 0, true, RangedKillcam}, {GameMode::Mayhem, Exploded, 1, true, RangedKillcam}};
    for (const auto& death : deaths)
    {
        if (death.HasCompany && !m_Match->FindAvatar(2))
            AddPlayer({0, 0, 9});
        SetMode(death.Mode);
        Arm("northwind");
        Rig().Camera()->FieldOfView = 15; // of a scope
        Kill(*m_Me, death.Attacker, death.Death);
        EXPECT_EQ(Rig().CurrentCameraState(), death.Camera) << "death " << &death - deaths;
        EXPECT_EQ(Rig().Camera()->FieldOfView, Settings::Camera()->TpsFieldOfView);
    }
}

TEST_F(GameCameraTest, ABodyThatSinksInTheEndIsNotFollowedIntoTheFloor)
{
    AddWall({0, -0.1f, 0}, {20, 0.2f, 20});
    const auto body = SceneObject::Create("Body");
    body->SetPosition({0, 1, 0});
    Rig().SetCameraState(Orbit, body);
    for (int frame = 0; frame < 200; ++frame)
    {
        body->LocalPosition.y -= 0.05f;
        RunFrames(1);
    }
    EXPECT_GT(View().Position().y, 0.2f);

    body->Destroy();
    const auto before = View().Position();
    Pass(2);
    EXPECT_GT(glm::distance(View().Position(), before), 0.5f) << "it still circles the place";
    EXPECT_NEAR(View().Forward().y, 0, 0.01f) << "and sees more than the bare floor";
}

TEST_F(GameCameraTest, BetweenWallsADeathIsWatchedFromAnOpenSide)
{
    for (const float side : {-0.6f, 0.6f})
        AddWall({0, 2, side}, {20, 4, 0.2f});
    AddPlayer({5, 0, 0});
    for (const auto mode : {GameMode::Training, GameMode::Elimination})
    {
        SetMode(mode);
        Arm("northwind");
        Kill(*m_Me, 2);
        Pass(0.9);
        EXPECT_LT(std::abs(View().Position().z), 0.5f) << EnumName(mode);
        EXPECT_GT(DistanceTo(m_Me->Body), 2) << EnumName(mode);
    }
}

TEST_F(GameCameraTest, WhoIsPutBetweenWallsIsSeenFromAnOpenSideThereToo)
{
    for (const float side : {-0.6f, 0.6f})
        AddWall({0, 2, 20 + side}, {20, 4, 0.2f});
    const auto body = SceneObject::Create("Body");
    Rig().SetCameraState(Spawn, body);
    body->SetPosition({0, 1, 20});
    RunFrames(2);
    EXPECT_GT(DistanceTo(body), 2);
}

TEST_F(GameCameraTest, WhoStandsInTheCameraIsSeenOnlyWithThePlayersOwnEyes)
{
    const auto isSeen = [&](CameraStateType state, const Ref<BaseAvatar>& other) {
        Rig().SetCameraState(state, m_Me->Head);
        RunFrames(1);
        other->Object().SetPosition(View().Position() + 0.3f * View().Forward() - other->Body->LocalPosition);
        const auto drawing = Rig().Camera()->Look(1);
        const auto& figure = other->MecanimController->Object().Get<ModelRenderer>()->GetModel();
        return std::ranges::count(drawing.Models, figure, &DrawnModel::Shape) > 0;
    };
    const auto infected = GameDataManager::GetAiInfectedLoadout("infected_crawler")->GetPhotonLoadout();
    const auto other = AddPlayer({0, 0, 5}, TeamID::Infected, infected);
    EXPECT_TRUE(isSeen(FirstPerson, other));
    EXPECT_FALSE(isSeen(ThirdPerson, other));
    EXPECT_FALSE(isSeen(Orbit, other));
}

TEST_F(GameCameraTest, TheKillCamFliesToTheKillerAndGoesOnToTheLiving)
{
    Numbers shown;
    const auto note = [&](Ref<BaseAvatar> avatar) { shown.push_back(avatar->PhotonNumber()); };
    RangedKillcamCameraState::OnEnemyShown.Add(note);
    RangedKillcamCameraState::OnTargetChanged.Add(note);
    const auto first = AddPlayer({-20, 0, 0});
    const auto killer = AddPlayer({0, 0, 20});
    const auto last = AddPlayer({20, 0, 0});
    SetMode(GameMode::Elimination);
    Controls().ResetRotation(0, -10);
    Kill(*m_Me, killer->PhotonNumber());
    InputFeed::MoveAxis("Vertical", 1);

    Pass(1.5);
    EXPECT_LT(Miss(killer->Head), 1);
    Pass(2);
    EXPECT_LT(DistanceTo(killer->Head), 4);
    EXPECT_NEAR(Look().y, -10, 0.1);
    EXPECT_NEAR(Feet().z, 0, 0.01) << "the dead don't walk";

    InputFeed::PressFinger({1000, 300});
    InputFeed::ReleaseFinger();
    Pass(0.5);
    EXPECT_LT(DistanceTo(last->Head), 4);

    m_Match->DisposeAvatar(last->PhotonNumber());
    Kill(*killer, first->PhotonNumber());
    Pass(1.9);
    EXPECT_GT(DistanceTo(first->Head), 30);
    Pass(0.3);
    EXPECT_LT(DistanceTo(first->Head), 4);
    EXPECT_EQ(shown, (Numbers{3, 4, 2}));
}

TEST_F(GameCameraTest, TheKillCamKeepsBeforeTheWallsBehindTheBodyAndTheKiller)
{
    const auto killer = AddPlayer({20, 0, 0});
    for (const float side : {-1.5f, 1.5f})
        AddWall({10, 2, side}, {40, 8, 0.2f});
    SetMode(GameMode::Elimination);
    Kill(*m_Me, killer->PhotonNumber());
    for (int frame = 0; frame < 240; ++frame)
    {
        RunFrames(1);
        ASSERT_LT(std::abs(View().Position().z), 1.4f) << "frame " << frame;
    }
    EXPECT_LT(DistanceTo(killer->Head), 1.5f);
}
