#include "avatar/AvatarFixture.h"
#include "net/wire/RoomMessage.h"

class CharacterMotorTest : public AvatarFixture
{
protected:
    /// How far the player comes along z in a second.
    float Stride() const
    {
        const float start = Feet().z;
        Pass(1);
        return Feet().z - start;
    }
};

TEST_F(CharacterMotorTest, WalksAndTurnsEquallyFastAtEveryFrameRate)
{
    for (const float push : {1.0f, 0.3f})
    {
        std::vector<glm::vec2> rates; // metres and degrees in a second
        for (const int frames : {60, 20, 30, 120})
        {
            Teleport({});
            InputFeed::MoveAxis("Vertical", push);
            RunFrames(frames, 1.0 / frames);
            const float walked = Feet().z;
            InputFeed::MoveAxis("Vertical", 0);
            InputFeed::MoveAxis("LookHorizontal", push);
            RunFrames(frames / 2, 1.0 / frames);
            InputFeed::MoveAxis("LookHorizontal", 0);
            RunFrames(1);
            rates.emplace_back(walked, 2 * Look().x);
            EXPECT_LT(glm::length(rates.back() / rates.front() - 1.0f), 0.05f) << frames << " frames, stick " << push;
        }
        EXPECT_NEAR(rates[0].x, push == 1 ? 6 : 2.75, 0.1);
        EXPECT_GT(rates[0].y, 10);
    }
}

TEST_F(CharacterMotorTest, TheViewIsStillAtRestAndAgainstAWall)
{
    AddWall({0, 2, 2}, {10, 4, 1});
    for (const float push : {0.0f, 1.0f})
    {
        InputFeed::MoveAxis("Vertical", push);
        Pass(3);
        const glm::vec3 eye = View().Position();
        const glm::vec3 ahead = View().Forward();
        for (int frame = 0; frame < 60; ++frame)
        {
            RunFrames(1);
            ASSERT_LT(glm::distance(View().Position(), eye), 1e-4f);
            ASSERT_LT(glm::distance(View().Forward(), ahead), 1e-4f);
        }
        EXPECT_TRUE(Motor().IsGrounded());
        EXPECT_FALSE(Motor().IsMoving());
    }
    EXPECT_NEAR(Feet().z, 1.08, 0.02);
}

TEST_F(CharacterMotorTest, TheViewGlidesUpAndDownStairs)
{
    constexpr int STEPS = 20;
    for (int step = 1; step <= STEPS; ++step) // up, along and down again
        AddWall({0, 0.2f * step - 0.1f, 9}, {4, 0.2f, 14.6f - 0.6f * step});
    InputFeed::MoveAxis("Vertical", 1);
    float highest = 0;
    float lastRise = 0;
    float sharpestKink = 0;
    while (Feet().z < 18)
    {
        const float before = View().Position().y;
        RunFrames(1);
        ASSERT_TRUE(Motor().IsGrounded() && Motor().IsMoving()) << "at " << Feet().z;
        const float rise = View().Position().y - before;
        sharpestKink = std::max(sharpestKink, std::abs(rise - std::exchange(lastRise, rise)));
        highest = std::max(highest, Feet().y);
    }
    EXPECT_NEAR(highest, 4, 0.03);
    EXPECT_LT(sharpestKink, 0.04f);
}

TEST_F(CharacterMotorTest, FactorsMultiplyTheSpeedAndALadderCountsOnce)
{
    InputFeed::MoveAxis("Vertical", 1);
    Motor().SetWeaponMobility(0.5f);
    Motor().AddMovementModifier(1.5f);
    Motor().RemoveMovementModifier(7);
    Pass(1);
    EXPECT_NEAR(Stride(), 4.5, 0.05);
    EXPECT_NEAR(Motor().Speed(), 1, 0.01);

    Motor().SetClimbingMode(true);
    Motor().SetClimbingMode(true);
    EXPECT_FLOAT_EQ(Motor().MovementModifier(), 0.15f);
    Motor().SetClimbingMode(false);
    EXPECT_FLOAT_EQ(Motor().MovementModifier(), 0.75f);

    Motor().SetCrouch(true);
    EXPECT_EQ(Stride(), 0);
    EXPECT_LT(Motor().Head()->LocalPosition.y, 0.1f);
}

TEST_F(CharacterMotorTest, ForcesPushAPlayerWhoMayNotWalkAndNeverDownwards)
{
    Motor().SetMovementEnabled(false);
    InputFeed::MoveAxis("Vertical", 1);
    Motor().ApplyForce({0, 0, 5}, 50);
    EXPECT_TRUE(Motor().IsForceActive());
    EXPECT_NEAR(Stride(), 3.3, 0.1);
    EXPECT_FALSE(Motor().IsForceActive());

    Motor().SetEnvironment({.Gravity = 0});
    Motor().ApplyForce({0, -1, 0}, 10);
    RunFrames(5);
    EXPECT_GT(Feet().y, 0.2f);
}

TEST_F(CharacterMotorTest, AFallKillsByItsLength)
{
    int suicides = 0;
    m_Room->SendOperation.Add([&](uint8_t code, const Realtime::Parameters&, bool) {
        suicides += code == RoomMessage<&IGameRoom::SendPlayerSuicide>::CODE;
    });
    const struct
    {
        float Height;
        bool Dies, Lands;
    } falls[] = {{4, false, true}, {16, false, true}, {25, true, true}, {100, true, false}};
    for (const auto& fall : falls)
    {
        Arm("northwind");
        Teleport({0, fall.Height, 0});
        Pass(3);
        EXPECT_EQ(std::exchange(suicides, 0), fall.Dies) << fall.Height;
        EXPECT_EQ(Motor().IsEnabled(), !fall.Dies) << fall.Height;
        EXPECT_EQ(Feet().y < 0.1f, fall.Lands) << fall.Height;
    }
}

TEST_F(CharacterMotorTest, ASteepFaceIsAWallUnlessItIsALadder)
{
    const auto face = SceneObject::Create("Face");
    face->LocalPosition = {0, 0, 4};
    face->SetLocalAngles({10, 0, 0});
    const auto box = face->Add<BoxCollider>();
    box->Size = {4, 20, 4};
    box->Reshape();
    InputFeed::MoveAxis("Vertical", 1);
    Pass(1);
    EXPECT_LT(Feet().y, 0.1f);

    Motor().SetClimbingMode(true);
    Pass(2);
    EXPECT_GT(Feet().y, 2);
    EXPECT_TRUE(Motor().IsGrounded());
}

TEST_F(CharacterMotorTest, ACorrectionByTheRoomMovesAndTurnsThePlayerButKeepsHisPitch)
{
    Controls().ResetRotation(0, 30);
    RemoteCharacterStateManager::CorrectMovement({7, 0, -3}, 85);
    RunFrames(2);
    EXPECT_LT(glm::distance(m_Me->CharacterState->Position, {7, 0, -3}), 0.01f);
    EXPECT_NEAR(m_Me->CharacterState->HorizontalRotation, 120, 0.01);
    EXPECT_NEAR(m_Me->CharacterState->VerticalRotation, 30, 0.01);
}
