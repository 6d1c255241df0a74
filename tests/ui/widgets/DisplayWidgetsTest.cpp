#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "ui/views/ViewFixture.h"
#include "ui/widgets/InputPromptLabelUIItem.h"
#include "ui/widgets/ProgressUIItem.h"
#include "ui/widgets/RadioNavBarUIItem.h"
#include "ui/widgets/TimedCounterUIItem.h"

/// Runs the small widgets that show something.
class DisplayWidgetsTest : public ViewFixture
{
protected:
    static const std::string& Text(const std::string& path) { return Find<Label>(path)->Text(); }
};

TEST_F(DisplayWidgetsTest, ProgressShowsTextBarAndEnd)
{
    struct Case
    {
        int Progress, Max;
        std::string Text;
        float Fill;
        bool IsFull;
    };
    const Case cases[] = {
        {3, 10, "3 / 10", 0.3f, false}, {10, 10, "10 / 10", 1, true}, {4, 0, "+4", 1, false}, {0, 0, "+0", 0, false}};

    Load("- {name: Progress, template: Progress}\n");
    for (const auto& [progress, max, text, fill, isFull] : cases)
    {
        Find<ProgressUIItem>("Progress")->SetProgress(progress, max);
        EXPECT_EQ(Text("Progress/Head/Numbers"), text);
        EXPECT_EQ(Find<Image>("Progress/Bar/Fill")->Fill(), fill) << text;
        EXPECT_EQ(Find("Progress/Head/Full")->IsActiveSelf(), isFull) << text;
    }
}

TEST_F(DisplayWidgetsTest, CounterCountsAndShowsTheDifference)
{
    Load("- {name: Counter, template: Counter}\n");
    const auto counter = Find<TimedCounterUIItem>("Counter");
    const std::tuple<int, int, std::string, std::string> cases[] = {
        {100, 150, "+50", "125"}, {100, 91, "-9", "95"}, {7, 7, "0", "7"}, {-1, -5, "-4", "-3"}};
    for (const auto& [from, to, difference, half] : cases)
    {
        int calls = 0;
        counter->Setup(from, to, [&] { ++calls; });
        EXPECT_EQ(Text("Counter/Popup/Label"), difference);
        RunFrames(2, 0.25);
        EXPECT_EQ(Text("Counter/Label"), half);
        EXPECT_EQ(calls, 0);
        RunFrames(4, 0.25);
        EXPECT_EQ(Text("Counter/Label"), std::to_string(to));
        EXPECT_EQ(calls, 1);
        EXPECT_FALSE(Find("Counter/Popup")->IsActiveSelf());
    }
    EXPECT_EQ(Find("Counter")->Children().size(), 2u); // the popup was used again

    counter->Setup(0, 10, [&] { counter->Setup(10, 20); }); // an answer may count on
    counter->Setup(0, 10, [&] { counter->Setup(10, 20); });
    RunFrames(12, 0.25);
    EXPECT_EQ(Text("Counter/Label"), "20");
}

TEST_F(DisplayWidgetsTest, RadioBarsColourTheChosenButton)
{
    std::string buttons;
    for (const std::string button : {"A", "B"})
        buttons += "  - {name: " + button + ", template: Button}\n";
    Load("- name: Images\n  rect: {anchor: left}\n"
         "  components: {Row: , RadioNavBarUIItem: {buttons: [A, B]}}\n  children:\n" +
         buttons +
         "- name: Texts\n  rect: {anchor: right}\n"
         "  components: {Row: , RadioNavBarUIItem: {buttons: [A, B], isTextMode: true}}\n  children:\n" +
         buttons);
    const std::tuple<std::string, std::string, std::string> cases[] = {{"Images", "", "/Label"},
                                                                       {"Texts", "/Label", ""}};
    for (const auto& [bar, coloured, other] : cases)
    {
        const auto untouched = Find<Graphic>(bar + "/B" + other)->Tint();
        Find<RadioNavBarUIItem>(bar)->SetHighlightAtIndex(0);
        Tap(At(bar + "/B"));
        RunFrames(20);
        EXPECT_EQ(Find<Graphic>(bar + "/A" + coloured)->Tint(), Colour()) << bar;
        EXPECT_EQ(Find<Graphic>(bar + "/B" + coloured)->Tint(), (Colour{0, 0, 1})) << bar;
        EXPECT_EQ(Find<Graphic>(bar + "/B" + other)->Tint(), untouched) << bar;
    }
}

TEST_F(DisplayWidgetsTest, ToggleButtonShowsWhatSuitsItsState)
{
    Load("- name: Sound\n  rect: {size: [100, 100]}\n"
         "  components: {Image: , ToggleButtonUIItem: {isOn: true, mark: On, offState: Off}}\n"
         "  children: [{name: On}, {name: Off}]\n");
    EXPECT_TRUE(Find("Sound/On")->IsActiveSelf());
    EXPECT_FALSE(Find("Sound/Off")->IsActiveSelf());
    Tap(At("Sound"));
    EXPECT_FALSE(Find("Sound/On")->IsActiveSelf());
    EXPECT_TRUE(Find("Sound/Off")->IsActiveSelf());
}

TEST_F(DisplayWidgetsTest, PromptStandsInForAnEmptyText)
{
    Load("- name: Name\n  components: {InputPromptLabelUIItem: {promptText: Prompt, userText: Text}}\n"
         "  children: [{name: Prompt, components: {Label: }}, {name: Text, components: {Label: }}]\n");
    for (const std::string value : {"Zoë", ""})
    {
        Find<InputPromptLabelUIItem>("Name")->SetValue(value);
        EXPECT_EQ(Text("Name/Text"), value);
        EXPECT_EQ(Find("Name/Prompt")->IsActiveSelf(), value.empty());
        EXPECT_EQ(Find("Name/Text")->IsActiveSelf(), !value.empty());
    }
}

TEST_F(DisplayWidgetsTest, LayersSwayAlikeAtAnyFrameRate)
{
    InputFeed::SetRotationRate(glm::vec3(0.5, 1, 0));
    Load("- {name: Layer, rect: , components: {GyroLayerUIItem: {layerSpeed: 2, movementDampen: 0.2}}}\n");
    float way = 0.2; // in a thirtieth of a second, which Load runs
    for (const int rate : {30, 60, 120})
    {
        RunFrames(rate / 30, 1.0 / rate);
        way += 0.2f * (1 - way);
        const auto place = Find<Rect>("Layer")->Position();
        EXPECT_NEAR(place.x, 16 * way, 0.001) << rate;
        EXPECT_NEAR(place.y, 8 * way, 0.001) << rate;
    }
}

TEST_F(DisplayWidgetsTest, AnimatedControlsShowThatThereIsAGamepad)
{
    Write("animators/Key.yaml", "parameters: {Gamepad: false}\nstates: {Idle: {length: 1}}\n");
    const std::string menu = "  active: false\n  components: {UIGamepadAnimator: }\n  children:\n"
                             "  - {name: Play, components: {Button: {look: Animation}, Animator: {data: Key}}}\n"
                             "  - {name: Plain, components: {Button: , Animator: {data: Key}}}\n"
                             "  - {name: Bare, components: {Button: {look: Animation}}}\n";
    Load("- name: Touch\n" + menu + "- name: Gamepad\n" + menu);
    for (const std::string name : {"Touch", "Gamepad"})
    {
        const bool hasGamepad = name == "Gamepad";
        Input::StandsForPhone = hasGamepad; // the keyboard is a gamepad then
        Find(name)->SetActive(true);
        EXPECT_EQ(Find<Animator>(name + "/Play")->Get("Gamepad"), hasGamepad);
        EXPECT_EQ(Find<Animator>(name + "/Plain")->Get("Gamepad"), 0);
        EXPECT_EQ(TakeLog(LogType::Warning), std::vector<std::string>(hasGamepad, "[Bare] Cannot find animator"));
    }
}
