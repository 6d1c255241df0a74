#include "net/rooms/PacketInterpolator.h"

#include "engine/scene/Time.h"

#include <gtest/gtest.h>

class PacketInterpolatorTest : public testing::Test
{
protected:
    /// Adds a sample at a place on a line.
    void Add(uint32_t time, float x, uint8_t rotation = 0)
    {
        m_Interpolator.Add({.Position = {x, 0, 0}, .HorizontalRotation = rotation, .Time = time});
    }

    /// Begins with samples 50 ms apart, at 0, 1 and so on.
    void Begin(std::initializer_list<uint32_t> times)
    {
        m_Interpolator.Reset({.Time = *times.begin()});
        for (float x = 1; const auto time : std::vector(times.begin() + 1, times.end()))
            Add(time, x++);
    }

    float PlaceAt(uint32_t renderTime) { return m_Interpolator.GetPacket(renderTime).Position.x; }

    PacketInterpolator m_Interpolator;
};

TEST_F(PacketInterpolatorTest, ShowsThePoseBetweenTwoSamples)
{
    m_Interpolator.Reset({.Position = {7, 0, 0}, .Time = 950});
    EXPECT_EQ(PlaceAt(0), 7);
    EXPECT_EQ(PlaceAt(5000), 7);

    Begin({950, 1000});
    EXPECT_EQ(PlaceAt(900), 0);
    EXPECT_FLOAT_EQ(PlaceAt(975), 0.5f);
    EXPECT_EQ(m_Interpolator.GetPacket(975).Time, 975u);
    const auto& last = m_Interpolator.GetPacket(1000);
    EXPECT_EQ(last.Position.x, 1);
    EXPECT_FLOAT_EQ(last.Velocity.x, 20);
}

TEST_F(PacketInterpolatorTest, CarriesTheLastMovementOnForHalfASecond)
{
    Time::Delta = 0.25f; // long enough to be there at once
    Begin({950, 1000});
    EXPECT_FLOAT_EQ(PlaceAt(1400), 9);
    EXPECT_FLOAT_EQ(PlaceAt(2000), 11);

    Time::Delta = 0.025f; // a tenth of the way
    Begin({950, 1000});
    EXPECT_FLOAT_EQ(PlaceAt(1400), 0.9f);
    EXPECT_FLOAT_EQ(PlaceAt(1400), 1.71f);
}

TEST_F(PacketInterpolatorTest, TurnsTheShorterWay)
{
    Time::Delta = 0.25f;
    m_Interpolator.Reset({.HorizontalRotation = 250, .Time = 950}); // of 255 steps in a full turn
    Add(1000, 0, 5);
    const float STEP = 360.0f / 255;
    EXPECT_FLOAT_EQ(m_Interpolator.GetPacket(975).HorizontalRotation, 255 * STEP);
    EXPECT_FLOAT_EQ(m_Interpolator.GetPacket(1100).HorizontalRotation, 280 * STEP); // on into the next full turn
}

TEST_F(PacketInterpolatorTest, GoesBackToTheSamplesInSteps)
{
    Time::Delta = 0.25f;
    Begin({950, 1000});
    for (int i = 0; i < 6; ++i)
        PlaceAt(1100); // at 3
    Add(1200, 0);
    for (const float place : {1.0f, 0.6f, 0.0f, 0.0f, 0.0f, 0.0f}) // a third and a fifth of the way are left at first
        EXPECT_NEAR(PlaceAt(1200), place, 1e-5f);
}

TEST_F(PacketInterpolatorTest, KeepsMoreSamplesWhileTheyAreAheadOfTheTimeShown)
{
    Begin({900, 950, 1000});
    PlaceAt(1050);
    Add(1050, 3);
    EXPECT_EQ(PlaceAt(900), 0) << "all four are kept";

    Begin({900, 950, 1000});
    for (int i = 0; i < 3; ++i)
        PlaceAt(1200);
    EXPECT_EQ(PlaceAt(900), 1) << "the oldest is dropped";
}

TEST_F(PacketInterpolatorTest, TakesSamplesInAnyOrder)
{
    Begin({1000, 950, 950});
    EXPECT_EQ(m_Interpolator.GetPacket(950).Velocity.x, 0);
    Time::Delta = 0.25f;
    EXPECT_EQ(PlaceAt(1000), 2) << "no speed can be told from two samples of one time";
}
