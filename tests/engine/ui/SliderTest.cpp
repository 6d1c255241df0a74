#include "engine/ui/Slider.h"

#include "engine/ui/ControlFixture.h"
#include "engine/ui/Image.h"

class SliderTest : public ControlFixture
{
protected:
    Ref<Slider> Make(const std::string& fields) const
    {
        Load("- name: Volume\n"
             "  rect: {anchor: centre, size: [400, 40]}\n"
             "  components: {Image: , Slider: {" +
             fields +
             ", fill: Fill, changed: OnValue}}\n"
             "  children: [{name: Fill, components: {Image: }}]\n");
        return Find<Slider>("Volume");
    }

    static float Fill() { return Find<Image>("Volume/Fill")->Fill(); }
};

TEST_F(SliderTest, FollowsTheFinger)
{
    const auto slider = Make("value: 150, max: 200");
    EXPECT_EQ(slider->Value(), 150);
    EXPECT_EQ(Fill(), 0.75);
    Tap({540, 360});
    EXPECT_EQ(Notes(), "50");
    Press({540, 360});
    EXPECT_EQ(Notes(), "");
    Drag({640, 365});
    Drag({2000, 360});
    Drag({2100, 360});
    Release();
    EXPECT_EQ(Notes(), "100, 200");
    EXPECT_EQ(Fill(), 1);

    slider->SetInteractable(false);
    Tap({540, 360});
    EXPECT_EQ(Notes(), "");
}

TEST_F(SliderTest, TellsRealChangesOfWhatFits)
{
    const auto slider = Make("value: 9, min: 1, max: 5, isWhole: true");
    EXPECT_EQ(slider->Value(), 5);
    for (const float value : {5.2f, 2.6f, 3.0f, -7.0f, NAN, 1.0f})
        slider->SetValue(value);
    EXPECT_EQ(Notes(), "3, 1");
}

TEST_F(SliderTest, AnAnswerMaySetTheValueAnew)
{
    const auto slider = Make("max: 1");
    const auto storeAndShow = [=](float value) { slider->SetValue((value * 2.7f + 0.3f - 0.3f) / 2.7f); };
    slider->Changed.Add(storeAndShow);
    slider->SetValue(0.7);
    EXPECT_EQ(Notes(), "0.7");
}
