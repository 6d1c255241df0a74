#include "engine/ui/InputField.h"

#include "engine/ui/ControlFixture.h"
#include "engine/ui/Label.h"

class InputFieldTest : public ControlFixture
{
protected:
    InputFieldTest()
    {
        Load(R"(
- name: Field
  rect: {anchor: centre, size: [300, 60]}
  components: {Image: , InputField: {label: Line/Text, placeholder: Line/Hint, caret: Line/Caret, selection: Line/Text/All, changed: OnEvent, finished: [OnEvent(done), OnEvent]}}
  children:
  - name: Line
    rect: {size: [-20, 0]}
    components: {Mask: }
    children:
    - {name: Hint, components: {Label: {text: Your name}}}
    - {name: Text, rect: {anchor: left}, components: {Label: }, children: [{name: All, active: false}]}
    - {name: Caret, rect: {anchor: left, size: [2, 30]}, components: {Image: }}
- {name: Fixed, rect: {size: [0, 0]}, components: {InputField: {isReadOnly: true}}}
- {name: Other, rect: {anchor: bottom, size: [100, 100]}, components: {Image: , Button: }}
)");
        field = Find<InputField>("Field");
    }

    static void Type(std::string_view text)
    {
        InputFeed::Type(text);
        RunFrames(1);
    }

    static std::string Shown() { return Find<Label>("Field/Line/Text")->Text(); }
    static bool ShowsHint() { return Find<Label>("Field/Line/Hint")->IsRunning(); }

    Ref<InputField> field;
};

TEST_F(InputFieldTest, TakesWhatThePlayerTypes)
{
    EXPECT_TRUE(ShowsHint());
    field->SetLimit(3);
    Tap(At("Field"));
    Type("ab");
    EXPECT_EQ(Notes(), "ab");
    EXPECT_EQ(Shown(), "ab");
    EXPECT_FALSE(ShowsHint());
    Type("cd");
    PressKey(Key::Return);
    EXPECT_EQ(Notes(), "abc, done, abc");
    Type("x");
    EXPECT_EQ(field->Text(), "abc");

    PressKey(Key::Return); // now it shows that the field is selected
    PressKey(Key::Return); // and chooses it
    Type("\b");
    PressKey(Key::Backspace);
    PressKey(Key::Escape);
    EXPECT_EQ(Notes(), "ab, abc");
    field->SetText("");
    EXPECT_EQ(Notes(), "");
    EXPECT_TRUE(ShowsHint());
}

TEST_F(InputFieldTest, WhatTheGameSuggestsGivesWayToWhatIsTyped)
{
    const auto isMarked = [] { return Find("Field/Line/Text/All")->IsActiveInHierarchy(); };
    field->SetText("Player 7");
    Tap(At("Field"));
    RunFrames(1);
    EXPECT_TRUE(isMarked());
    Type("Ann");
    EXPECT_EQ(field->Text(), "Ann");
    EXPECT_FALSE(isMarked());

    Tap(At("Other"));
    Tap(At("Field")); // what the player typed is his own
    Type("a");
    EXPECT_EQ(field->Text(), "Anna");

    field->SetText("Player 8");
    Tap(At("Other"));
    Tap(At("Field"));
    Tap(At("Field")); // and a second tap goes on with a suggestion
    Type("8");
    EXPECT_EQ(field->Text(), "Player 88");
}

TEST_F(InputFieldTest, KeepsTheCaretInSight)
{
    const auto isInside = [](const std::string& path) {
        const auto line = Find<Rect>("Field/Line")->Corners();
        const auto corners = Find<Rect>(path)->Corners();
        return corners[0].x >= line[0].x - 1 && corners[2].x <= line[2].x + 1;
    };
    Tap(At("Field"));
    for (int i = 0; i < 50; ++i)
    {
        Type("wide");
        EXPECT_TRUE(isInside("Field/Line/Caret")) << i;
    }
    EXPECT_FALSE(isInside("Field/Line/Text"));
    const float end = At("Field/Line/Caret").x;
    PressKey(Key::Left);
    EXPECT_LT(At("Field/Line/Caret").x, end);
    PressKey(Key::Home);
    EXPECT_TRUE(isInside("Field/Line/Caret"));
    EXPECT_EQ(At("Field/Line/Caret").x, Find<Rect>("Field/Line")->Corners()[0].x + 1);

    field->SetText("سلام");
    const float right = At("Field/Line/Caret").x;
    PressKey(Key::Left);
    EXPECT_GT(At("Field/Line/Caret").x, right);
}

TEST_F(InputFieldTest, EndsWhenItIsLeftOrCannotBeUsed)
{
    const std::function<void()> ends[] = {[] { Tap(At("Other")); }, [this] { field->SetInteractable(false); },
                                          [] { Find("Field")->SetActive(false); }, [] { Find("Field")->Destroy(); }};
    for (const auto& end : ends)
    {
        Find("Field")->SetActive(true);
        field->SetInteractable(true);
        Tap(At("Field"));
        Type("a");
        EXPECT_TRUE(Keyboard::Current());
        end();
        RunFrames(1);
        EXPECT_FALSE(Keyboard::Current());
    }
    EXPECT_EQ(Notes(), "a, aa, aaa, aaaa");
    Find<InputField>("Fixed")->Edit();
    EXPECT_FALSE(Keyboard::Current());
}

TEST_F(InputFieldTest, AnAnswerMayGoOnEditing)
{
    field->Finished.Add([this](const std::string&) {
        field->SetText("");
        field->Edit();
    });
    field->SetKind(KeyboardKind::Password);
    field->Edit();
    Type("é1");
    EXPECT_EQ(Shown(), "••");
    PressKey(Key::Return);
    Type("b");
    EXPECT_EQ(Notes(), "é1, done, é1, , b");
}
