#include "core/util/MathUtil.h"

#include "core/util/AngleConversion.h"
#include "core/util/ExtensionsVector.h"
#include "core/util/Noise.h"

#include <gtest/gtest.h>

TEST(AngleConversionTest, AnglesBecomeTheLastStepThatTheyReached)
{
    struct Case
    {
        float Angle;
        int Step;
        float StepAngle;
    };
    for (const auto& [angle, step, stepAngle] : {Case{90, 63, 88.941177f},
                                                 {180, 127, 179.29412f},
                                                 {-90, 191, 269.64706f},
                                                 {359.9f, 254, 358.58823f},
                                                 {359.99f, 254, 358.58823f},
                                                 {1.4f, 0, 0},
                                                 {1.42f, 1, 1.4117647f},
                                                 {-360, 0, 0},
                                                 {0, 0, 0},
                                                 {360, 0, 0}})
    {
        EXPECT_EQ(AngleConversion::Angle2Byte(angle), step) << angle;
        EXPECT_EQ(AngleConversion::Byte2Angle(static_cast<uint8_t>(step)), stepAngle) << step;
    }
    EXPECT_EQ(AngleConversion::Byte2Angle(255), 360);
    EXPECT_EQ(AngleConversion::Deg2Rad(-45), 0.875f);
}

TEST(MathUtilTest, RangesAreMappedAndKept)
{
    EXPECT_EQ(MathUtil::Remap(15, 0, 30, 0.5f, 2), 1.25f);
    EXPECT_EQ(MathUtil::Remap(40, 0, 30, 0.5f, 2), 2);
    EXPECT_EQ(MathUtil::Remap(-1, 0, 30, 0.5f, 2), 0.5f);
    EXPECT_EQ(MathUtil::Remap(5, 5, 5, 0.5f, 2), 0);

    std::vector<float> numbers{2, 4, -4};
    MathUtil::Normalize(numbers);
    EXPECT_EQ(numbers, (std::vector{0.75f, 1.0f, 0.0f}));
    numbers = {1, 2};
    MathUtil::Normalize(10, 20, numbers);
    EXPECT_EQ(numbers, (std::vector{15.0f, 20.0f}));
    numbers = {0, 0};
    MathUtil::Normalize(10, 20, numbers);
    EXPECT_EQ(numbers, (std::vector{10.0f, 10.0f}));
}

TEST(MathUtilTest, CurvesLeadFromStartToEnd)
{
    const glm::vec3 start(1, 2, 3);
    const glm::vec3 control(5, 0, 3);
    const glm::vec3 otherControl(5, 8, 3);
    const glm::vec3 end(1, 6, 11);
    EXPECT_EQ(MathUtil::Bezier2(start, control, end, 0), start);
    EXPECT_EQ(MathUtil::Bezier2(start, control, end, 0.5f), glm::vec3(3, 2, 5));
    EXPECT_EQ(MathUtil::Bezier2(start, control, end, 1), end);
    EXPECT_EQ(MathUtil::Bezier3(start, control, otherControl, end, 0), start);
    EXPECT_EQ(MathUtil::Bezier3(start, control, otherControl, end, 0.5f), glm::vec3(4, 4, 4));
    EXPECT_EQ(MathUtil::Bezier3(start, control, otherControl, end, 1), end);
}

TEST(ExtensionsVectorTest, HalvesAreRoundedToTheEvenNeighbour)
{
    EXPECT_EQ(ExtensionsVector3::Round({0.125f, 0.375f, -2.5f}, 2), glm::vec3(0.12f, 0.38f, -2.5f));
    EXPECT_EQ(ExtensionsVector3::Round({0.5f, 1.5f, 3e30f}, 0), glm::vec3(0, 2, 3e30f));
}

TEST(NoiseTest, PlacesKeepTheirNumbers)
{
    EXPECT_EQ(Noise::GetNoise(0, 0, 0), 0.5f);
    EXPECT_NEAR(Noise::GetNoise(0.5, 0, 0), 0.7148786, 1e-7);
    EXPECT_NEAR(Noise::GetNoise(-0.75, 0, 0), 0.0548014, 1e-7);
    EXPECT_NEAR(Noise::GetNoise(12.3, -4.5, 300.25), 0.1720744, 1e-7);
    EXPECT_NEAR(Noise::GetNoise(-7.1, 260.4, 3.3), 0.4033882, 1e-7);
    EXPECT_NEAR(Noise::GetNoise(1.2, 1.9, -80.6), 0.3964027, 1e-7);
}
