#include "engine/ui/Button.h"
#include "engine/ui/ControlFixture.h"
#include "engine/ui/Image.h"

class TouchTest : public ControlFixture
{
protected:
    /// A target that notes all that it hears.
    static std::string Area(const std::string& name, const std::string& rect, const std::string& children = "")
    {
        return "- name: " + name + "\n  rect: " + rect + "\n  components: {Image: , TouchArea: {pressed: OnEvent(" +
               name + " pressed), released: OnEvent(" + name + " released), clicked: OnEvent(" + name +
               " clicked)}}\n  children: [" + children + "]\n";
    }
};

TEST_F(TouchTest, FingersPressTheUppermostTargetUnderThem)
{
    Load(Area("Left", "{anchor: left, size: [200, 200]}", "{name: Text, components: {Image: }}") +
         Area("Right", "{anchor: right, size: [200, 200]}"));
    Press(At("Left/Text"));
    Press(At("Right"), 1);
    EXPECT_EQ(Notes(), "Left pressed, Right pressed");
    Release();
    EXPECT_EQ(Notes(), "Left released, Left clicked");

    Drag(At("Left"), 1);
    Release(1);
    EXPECT_EQ(Notes(), "Right released");
    Press(At("Right"));
    InputFeed::CancelAll();
    RunFrames(1);
    EXPECT_EQ(Notes(), "Right pressed, Right released");
    Tap({640, 360});
    EXPECT_EQ(Notes(), "");
}

TEST_F(TouchTest, ARollingThumbStillTapsButNotThroughWhatCameOver)
{
    Load(Area("Under", "{anchor: left, size: [200, 200]}") + "- {name: Over, active: false, components: {Image: }}\n");
    Press({195, 360});
    Drag({205, 365});
    Release();
    EXPECT_EQ(Notes(), "Under pressed, Under released, Under clicked");
    Press({195, 360});
    Find("Over")->SetActive(true);
    Release();
    EXPECT_EQ(Notes(), "Under pressed, Under released");
}

TEST_F(TouchTest, EveryPressHasItsReleaseHoweverTheTargetFares)
{
    Load(Area("Target", "{anchor: left, size: [200, 200]}"));
    const auto target = Find("Target");
    Press(At("Target"));
    target->SetActive(false);
    RunFrames(2);
    Release();
    EXPECT_EQ(Notes(), "Target pressed, Target released");

    target->SetActive(true);
    Press(At("Target"));
    target->SetActive(false);
    target->SetActive(true);
    Release();
    EXPECT_EQ(Notes(), "Target pressed, Target released, Target clicked");

    EventSystem::IsTaken = [](const Touch&) { return true; };
    Tap(At("Target"));
    EXPECT_EQ(Notes(), "");
    EventSystem::IsTaken = nullptr;
    Press(At("Target"));
    target->Destroy();
    Drag({900, 300});
    Release();
    EXPECT_EQ(Notes(), "Target pressed");
    EXPECT_TRUE(TakeLog(LogType::Exception).empty());
}
