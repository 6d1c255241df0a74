#include "engine/ui/Button.h"
#include "engine/ui/ControlFixture.h"
#include "engine/ui/FocusFrame.h"
#include "engine/ui/Slider.h"

class NavigationTest : public ControlFixture
{
protected:
    static std::string MakeButton(const std::string& name, const std::string& rect, const std::string& fields = "")
    {
        return "  - {name: " + name + ", rect: " + rect + ", components: {Image: , Button: {" + fields +
               "click: OnEvent(" + name + ")}}}\n";
    }

    /// The name of the selected control after a key; in brackets while the player doesn't see the selection.
    static std::string After(Key key)
    {
        PressKey(key);
        const auto selected = EventSystem::Selected();
        if (!selected)
            return "none";
        const auto& name = selected->Object().Name;
        return selected->Object().Get<FocusFrame>() ? name : "(" + name + ")";
    }
};

TEST_F(NavigationTest, StepsGoToTheNearestControlThatWay)
{
    Load("- name: View\n  children:\n" + MakeButton("A", "{anchor: left top, size: [100, 50]}") +
         MakeButton("B", "{anchor: left top, position: [300, -10], size: [100, 50]}") +
         MakeButton("Off", "{anchor: left top, position: [0, -100], size: [100, 50]}", "isInteractable: false, ") +
         MakeButton("Wide", "{anchor: top, position: [0, -200], size: [1200, 50]}") +
         MakeButton("C", "{anchor: left top, position: [0, -400], size: [100, 50]}"));
    using enum Key;
    const std::pair<Key, std::string_view> steps[] = {{Left, "A"}, {Right, "B"}, {Right, "B"},   {Down, "Wide"},
                                                      {Up, "B"},   {Left, "A"},  {Down, "Wide"}, {Down, "C"},
                                                      {Down, "C"}, {Return, "C"}};
    for (const auto& [key, name] : steps)
        EXPECT_EQ(After(key), name) << EnumName(key);
    EXPECT_EQ(Notes(), "C");

    Tap(At("View/A"));
    EXPECT_EQ(Notes(), "A");
    EventSystem::SendsNavigation = false;
    EXPECT_EQ(After(Right), "(A)");
    EventSystem::SendsNavigation = true;
    EXPECT_EQ(After(Right), "A");
    EXPECT_EQ(After(Right), "B");
}

TEST_F(NavigationTest, OnlyWhatAFingerCouldPressIsReached)
{
    Load("- name: Menu\n  children:\n" + MakeButton("Play", "{anchor: top, size: [200, 50]}") +
         MakeButton("Back", "{anchor: bottom, size: [200, 50]}", "isBack: true, ") +
         "- name: Popup\n  active: false\n  components: {Image: }\n  children:\n" +
         MakeButton("Ok", "{anchor: left, size: [200, 50]}") +
         MakeButton("Cancel", "{anchor: right, size: [200, 50]}", "isBack: true, "));
    using enum Key;
    EXPECT_EQ(After(Down), "Play");
    Find("Popup")->SetActive(true);
    PressKey(Return);
    PressKey(Escape);
    EXPECT_EQ(Notes(), "Cancel");
    EventSystem::FirstSelected = Find<Button>("Popup/Cancel");
    EXPECT_EQ(After(Up), "Cancel");
    EXPECT_EQ(After(Left), "Ok");

    Find("Popup")->Destroy();
    PressKey(Return);
    PressKey(Escape);
    EXPECT_EQ(Notes(), "Back");
    EXPECT_EQ(After(Up), "Play");
}

TEST_F(NavigationTest, ListsScrollAndSlidersMove)
{
    std::string rows;
    for (const std::string row : {"A", "B", "C"})
        rows += "    " + MakeButton(row, "{size: [0, 100]}");
    Load("- name: List\n  rect: {anchor: centre, size: [400, 150]}\n  components: {ScrollView: }\n  children:\n"
         "  - name: Content\n    rect: {anchor: wide top}\n    components: {Column: }\n    children:\n" +
         rows +
         "- name: Volume\n  rect: {anchor: bottom, size: [400, 50]}\n"
         "  components: {Image: , Slider: {changed: OnValue, max: 100, isWhole: true}}\n");
    using enum Key;
    EXPECT_EQ(After(Down), "A");
    EXPECT_EQ(After(Down), "B");
    EXPECT_EQ(After(Down), "C");
    Tap(At("List/Content/C"));
    EXPECT_EQ(Notes(), "C");
    EXPECT_EQ(After(Down), "C");
    EXPECT_EQ(After(Down), "Volume");
    EXPECT_EQ(After(Right), "Volume");
    EXPECT_EQ(Notes(), "5");
    EXPECT_EQ(After(Up), "C");
}
