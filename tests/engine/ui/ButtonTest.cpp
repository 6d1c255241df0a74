#include "engine/ui/Button.h"

#include "engine/animation/Animator.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/ControlFixture.h"
#include "engine/ui/Image.h"

class ButtonTest : public ControlFixture
{
protected:
    static constexpr std::string_view BUTTON = R"(
- name: Group
  rect: {anchor: centre, size: [300, 100]}
  components: {CanvasGroup: , Image: , TouchArea: {clicked: OnEvent(behind)}}
  children:
  - {name: Ok, rect: {anchor: left, size: [200, 80]}, components: {Image: {tint: '#336699'}, Button: {click: OnEvent(ok)}}}
)";
};

TEST_F(ButtonTest, ClicksOnlyWhileItCanBeUsed)
{
    Load(std::string(BUTTON));
    const auto tap = [] {
        Tap(At("Group/Ok"));
        return Notes();
    };
    const auto button = Find<Button>("Group/Ok");
    EXPECT_EQ(tap(), "ok");
    button->SetInteractable(false);
    EXPECT_EQ(tap(), "");
    EXPECT_LT(Find<CanvasGroup>("Group/Ok")->Alpha(), 1);
    button->SetInteractable(true);
    Find<CanvasGroup>("Group")->SetInteractable(false);
    EXPECT_EQ(tap(), "");
    Find<CanvasGroup>("Group")->SetInteractable(true);
    button->SetEnabled(false);
    EXPECT_EQ(tap(), "behind");
    button->SetEnabled(true);
    EXPECT_EQ(tap(), "ok");

    button->Click.Add([=] { button->Object().Destroy(); });
    PressKey(Key::Return);
    EXPECT_TRUE(button) << "nobody saw that it was selected";
    PressKey(Key::Return);
    EXPECT_FALSE(button);
    EXPECT_TRUE(TakeLog(LogType::Exception).empty());
}

TEST_F(ButtonTest, LightsUpUnderTheFingerAndKeepsTheTintThatItIsGiven)
{
    Load(std::string(BUTTON));
    const auto image = Find<Image>("Group/Ok");
    const Colour own = image->Tint();
    Tap(At("Group/Ok"));
    EXPECT_NE(image->Tint(), own);
    RunFrames(20);
    EXPECT_EQ(image->Tint(), own);

    Press(At("Group/Ok"));
    const Colour lit = image->Tint();
    Drag({0, 0});
    RunFrames(20);
    EXPECT_EQ(image->Tint(), own);
    Drag(At("Group/Ok"));
    EXPECT_EQ(image->Tint(), lit);

    const Colour red{1, 0, 0};
    image->SetTint(red);
    Find("Group")->SetActive(false);
    EXPECT_EQ(image->Tint(), red);
    Find("Group")->SetActive(true);
    Release();
    RunFrames(20);
    EXPECT_EQ(image->Tint(), red);
}

TEST_F(ButtonTest, AnimatorsHearOfItsState)
{
    Write("animators/Button.yaml", "parameters: {Pressed: false, Selected: false, Disabled: false}\n"
                                   "states: {Normal: {}}\n");
    Load("- {name: Ok, components: {Image: , Animator: {data: Button}, Button: {look: Animation}}}\n");
    const auto state = [] {
        const auto animator = Find<Animator>("Ok");
        return Format("{0} {1} {2}", animator->Get("Pressed"), animator->Get("Selected"), animator->Get("Disabled"));
    };
    Press(At("Ok"));
    EXPECT_EQ(state(), "1 0 0");
    Release();
    PressKey(Key::Down);
    EXPECT_EQ(state(), "0 1 0");
    Find<Button>("Ok")->SetInteractable(false);
    EXPECT_EQ(state(), "0 1 1");
}
