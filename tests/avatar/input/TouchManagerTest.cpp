#include "avatar/input/TouchManager.h"

#include "avatar/AvatarFixture.h"
#include "avatar/input/WidgetIgnoresTouch.h"
#include "engine/render/Screen.h"

class TouchManagerTest : public AvatarFixture
{
protected:
    static constexpr glm::vec2 LEFT{300, 300};
    static constexpr glm::vec2 RIGHT{1000, 300};

    TouchManagerTest()
    {
        Input::HoldMouse(false);
        Input::IsBarePhone = true;
    }

    static TouchManager& Touches() { return *TouchManager::Instance(); }

    /// A finger comes down, slides within some seconds, and stays.
    static void Slide(glm::vec2 from, glm::vec2 by, double seconds, int finger = 0)
    {
        InputFeed::PressFinger(from, finger);
        RunFrames(1);
        const int frames = static_cast<int>(seconds * 60);
        for (int frame = 1; frame <= frames; ++frame)
        {
            InputFeed::DragFinger(from + by * (1.0f * frame / frames), finger);
            RunFrames(1);
        }
    }

    static void Lift(int finger = 0)
    {
        InputFeed::ReleaseFinger(finger);
        RunFrames(1);
    }

    /// The shots since the last call, after the weapon has cooled down.
    std::size_t Shots() const
    {
        Pass(0.5);
        return std::ranges::count(TakeSent(), "Fire");
    }
};

TEST_F(TouchManagerTest, OneThumbWalksWhileTheOtherLooksUntilTheSystemTakesThem)
{
    Slide(LEFT, {0, 360}, 0.5, 1);
    EXPECT_NEAR(Touches().MoveControl.Finger.StartPos.y, LEFT.y + 360 - 0.22 * 720, 0.01);
    EXPECT_NEAR(Motor().Velocity().z, 6, 0.05);

    Slide({100, 100}, {200, 50}, 0.5, 2); // beside the stick, a finger looks anywhere
    EXPECT_NEAR(Look().x, 40, 0.5);
    EXPECT_NEAR(Look().y, -10, 0.5);

    InputFeed::CancelAll();
    EXPECT_EQ(Shots(), 0);
    EXPECT_FALSE(Motor().IsMoving());
}

TEST_F(TouchManagerTest, AShortAndSmallTouchIsATapWhichShoots)
{
    const struct
    {
        glm::vec2 Place;
        float Pixels;
        double Seconds;
        bool IsOtherThumbDown;
        std::size_t Shots;
    } touches[] = {{RIGHT, 10, 0.1, false, 1}, {RIGHT, 10, 0.3, false, 0}, {RIGHT, 30, 0.1, false, 0},
                   {RIGHT, 30, 0.1, true, 1},  {LEFT, 18, 0.1, false, 0},  {LEFT, 18, 0.1, true, 1},
                   {LEFT, 30, 0.1, true, 0}};
    for (const auto& touch : touches)
    {
        if (touch.IsOtherThumbDown)
            Slide(LEFT + RIGHT - touch.Place, {}, 0.5, 1);
        Slide(touch.Place, {touch.Pixels, 0}, touch.Seconds);
        Lift();
        Lift(1);
        EXPECT_EQ(Shots(), touch.Shots) << "touch " << &touch - touches;
    }
}

TEST_F(TouchManagerTest, AFingerRightAfterATapHoldsTheTrigger)
{
    for (const double pause : {0.2, 0.3})
    {
        Slide(RIGHT, {}, 0.05);
        Lift();
        Pass(pause);
        Slide(RIGHT, {}, 1);
        EXPECT_EQ(Controls().IsShooting(), pause < 0.25);
        Lift();
        EXPECT_FALSE(Controls().IsShooting());
        EXPECT_EQ(Shots() > 3, pause < 0.25);
    }
}

TEST_F(TouchManagerTest, AFlickOfTheStickTurnsByAQuarter)
{
    Slide({600, 300}, {-230, 0}, 0.2);
    Lift();
    Pass(0.5);
    EXPECT_NEAR(Look().x, -90, 10);
}

TEST_F(TouchManagerTest, AWidgetKeepsItsFingersWhereverTheScreenPutsIt)
{
    Write("templates/Pad.yaml", "{name: Pad, components: {Canvas: }, children: [{name: Button, components: "
                                "{WidgetIgnoresTouch: }, rect: {anchor: top right, size: [200, 200]}}]}");
    const auto pad = Resources::Load<Template>("Pad")->Instantiate();
    const auto isLooking = [](glm::vec2 place) {
        Slide(place, {}, 0.1);
        const bool hasTouch = Touches().LookControl.HasTouch();
        Lift();
        return hasTouch;
    };
    EXPECT_FALSE(isLooking({1200, 650}));
    EXPECT_TRUE(isLooking({1200, 70}));

    Screen::Size /= 2;
    RunFrames(2);
    EXPECT_FALSE(isLooking({600, 325}));
    pad->SetActive(false);
    EXPECT_TRUE(isLooking({600, 325}));
}
