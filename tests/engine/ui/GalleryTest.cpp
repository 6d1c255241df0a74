#include "engine/ui/DrawnFixture.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"

/// Uses a page with every shared template, as drawn.
class GalleryTest : public DrawnFixture
{
protected:
    GalleryTest() : DrawnFixture("Gallery", 2) {}

    static void Swipe(const std::string& from, const std::string& to)
    {
        Press(At(from));
        Drag(At(to));
        Release();
    }
};

TEST_F(GalleryTest, FingersAndGamepadsReachTheWidgetsThatShow)
{
    Tap(At("Head/Tabs/Sound"));
    EXPECT_TRUE(Find<Toggle>("Head/Tabs/Sound")->IsOn());
    EXPECT_FALSE(Find<Toggle>("Head/Tabs/Game")->IsOn());

    Swipe("Options/Speed/Bar/Knob", "Options/Speed/Bar");
    EXPECT_NEAR(Find<Slider>("Options/Speed")->Value(), 0.5, 0.01);

    Swipe("Regions/Content/Africa", "Regions/Content/Europe");
    EXPECT_LT(Find<ScrollView>("Regions")->Position().y, 0.5);

    Tap(At("Options/Name"));
    InputFeed::Type("Zoë");
    RunFrames(1);
    EXPECT_EQ(Find<InputField>("Options/Name")->Text(), "Zoë");
    PressKey(Key::Return);

    PressKey(Key::Down);
    PressKey(Key::Down);
    EXPECT_EQ(EventSystem::Selected(), Find<Selectable>("Options/Invert"));
    PressKey(Key::Return);
    EXPECT_FALSE(Find<Toggle>("Options/Invert")->IsOn());

    RunFrames(60);
    m_Engine->TakePicture().Write("build/gallery.png"); // for people to look at
    EXPECT_EQ(TakeLog(LogType::Error), std::vector<std::string>());
}
