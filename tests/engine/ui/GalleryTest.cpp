#include "engine/Engine.h"
#include "engine/input/InputFeed.h"
#include "engine/scene/SceneFixture.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Rect.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"

/// Uses a page with every shared template, as drawn.
class GalleryTest : public SceneFixture
{
protected:
    GalleryTest()
    {
        Resources::AddFolder("assets");
        Resources::AddFolder("tests/assets");
        Scenes::Load("Gallery");
        RunFrames(2);
    }

    template <class T> static Ref<T> Find(const std::string& path)
    {
        return Scenes::Find("/Gallery/" + path)->Get<T>();
    }

    static glm::vec2 At(const std::string& path)
    {
        const auto corners = Find<Rect>(path)->Corners();
        return (corners[0] + corners[2]) / 2.0f;
    }

    static void Drag(glm::vec2 from, glm::vec2 to)
    {
        InputFeed::PressFinger(from);
        RunFrames(1);
        for (const float part : {0.5f, 1.0f})
        {
            InputFeed::DragFinger(glm::mix(from, to, part));
            RunFrames(1);
        }
        InputFeed::ReleaseFinger();
        RunFrames(1);
    }

    static void PressKey(Key key)
    {
        InputFeed::PressKey(key);
        RunFrames(1);
        InputFeed::ReleaseKey(key);
        RunFrames(1);
    }

    Engine m_Engine{"Gallery", true};
};

TEST_F(GalleryTest, FingersAndGamepadsReachTheWidgetsThatShow)
{
    Drag(At("Head/Tabs/Sound"), At("Head/Tabs/Sound"));
    EXPECT_TRUE(Find<Toggle>("Head/Tabs/Sound")->IsOn());
    EXPECT_FALSE(Find<Toggle>("Head/Tabs/Game")->IsOn());

    Drag(At("Options/Speed/Bar/Knob"), At("Options/Speed/Bar"));
    EXPECT_NEAR(Find<Slider>("Options/Speed")->Value(), 0.5, 0.01);

    Drag(At("Regions/Content/Africa"), At("Regions/Content/Europe"));
    EXPECT_LT(Find<ScrollView>("Regions")->Position().y, 0.5);

    Drag(At("Options/Name"), At("Options/Name"));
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
    m_Engine.TakePicture().Write("build/gallery.png"); // for people to look at
    EXPECT_EQ(TakeLog(LogType::Error), std::vector<std::string>());
}
