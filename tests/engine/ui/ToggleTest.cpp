#include "engine/ui/Toggle.h"

#include "engine/ui/ControlFixture.h"
#include "engine/ui/ToggleGroup.h"

class ToggleTest : public ControlFixture
{
protected:
    ToggleTest()
    {
        Load(R"(
- name: Group
  rect: {}
  components: {Row: , ToggleGroup: }
  children:
  - name: A
    rect: {size: [100, 100]}
    components: {Image: , Toggle: {isOn: true, mark: Mark, changed: [OnEvent(A), OnSwitch]}}
    children: [{name: Mark, components: {Image: }}]
  - name: B
    rect: {size: [100, 100]}
    components: {Image: , Toggle: {mark: Mark, changed: [OnEvent(B), OnSwitch]}}
    children: [{name: Mark, components: {Image: }}]
)");
        a = Find<Toggle>("Group/A");
        b = Find<Toggle>("Group/B");
        group = Find<ToggleGroup>("Group");
    }

    Ref<Toggle> a, b;
    Ref<ToggleGroup> group;
};

TEST_F(ToggleTest, OfAGroupOneIsOn)
{
    EXPECT_TRUE(Find("Group/A/Mark")->IsActiveSelf());
    EXPECT_FALSE(Find("Group/B/Mark")->IsActiveSelf());
    EXPECT_EQ(Notes(), "");

    Tap(At("Group/B"));
    EXPECT_EQ(Notes(), "A, off, B, on");
    EXPECT_EQ(group->ActiveToggles(), std::vector{b});
    EXPECT_TRUE(Find("Group/B/Mark")->IsActiveSelf());
    Tap(At("Group/B"));
    b->SetOn(true);
    EXPECT_EQ(Notes(), "");

    b->SetOn(false);
    b->SetOn(true);
    group->TurnAllOff();
    EXPECT_EQ(Notes(), "B, off, B, on, B, off");
    b->SetGroup(nullptr);
    b->SetOn(true);
    a->SetOn(true);
    EXPECT_EQ(Notes(), "B, on, A, on");
    b->SetGroup(group);
    EXPECT_EQ(Notes(), "A, off");
}

TEST_F(ToggleTest, AnswersMaySwitchToggles)
{
    a->Changed.Add([this](bool isOn) {
        if (!isOn)
            a->SetOn(true);
    });
    b->SetOn(true);
    EXPECT_EQ(Notes(), "A, off, B, off, A, on");
    EXPECT_EQ(group->ActiveToggles(), std::vector{a});
}
