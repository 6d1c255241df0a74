#include "avatar/AvatarFixture.h"
#include "avatar/input/GamepadManager.h"
#include "avatar/input/TouchManager.h"
#include "core/settings/PlayerPrefsUtil.h"
#include "engine/render/Screen.h"

using InputManagerTest = AvatarFixture;

TEST_F(InputManagerTest, TheMouseLooksAndShootsOnlyWhileThePlayerFights)
{
    const auto isMouse = [] {
        const float before = Look().x;
        InputFeed::MoveMouseBy({300, 0});
        InputFeed::PressKey(Key::MouseLeft);
        RunFrames(1);
        const bool isOne = Look().x > before + 10 && Controls().IsShooting();
        EXPECT_EQ(Input::Touches().empty(), isOne);
        return isOne;
    };
    EXPECT_TRUE(isMouse());

    InputFeed::PressKey(Key::W);
    InputFeed::CancelAll(); // as the window does when it loses the focus
    Frame::Focus(false);
    RunFrames(2);
    EXPECT_FALSE(Controls().IsShooting() || Motor().IsMoving());
    EXPECT_FALSE(isMouse());

    Frame::Focus(true);
    RunFrames(3);
    EXPECT_TRUE(isMouse());
    Kill(*m_Me, 0);
    RunFrames(2);
    EXPECT_FALSE(Controls().IsShooting());
    EXPECT_FALSE(isMouse());

    Input::IsBarePhone = true;
    Arm("northwind");
    EXPECT_FALSE(isMouse());
    EXPECT_FALSE(GamepadManager::HasGamepadConnected());
}

TEST_F(InputManagerTest, ScopeAndPrecisionScaleTheLookWithinItsLimits)
{
    const auto turn = [](glm::vec2 pixels) {
        InputFeed::MoveMouseBy(pixels);
        RunFrames(1);
        return Look();
    };
    const float plain = turn({100, 0}).x;
    Controls().ResetRotation(0, 0);
    const float start = Look().x;
    Controls().SetPrecisionSensitivity(0.4f);
    Controls().SetAimAccelerationAmount(500);
    Controls().EnablePrecisionAim(true);
    Controls().EnableScoping(true, 0.25f);
    EXPECT_NEAR(turn({100, 0}).x - start, plain * 0.4 * 2 * 0.25, 0.01);
    Controls().SetPrecisionSensitivity(0);
    Controls().SetScopeSensitivity(0);
    const float last = Look().x;
    EXPECT_GT(turn({1000, 0}).x, last + 0.1f) << "at the ends of the sliders";

    Controls().ResetRotation(0, 0);
    EXPECT_NEAR(turn({0, 2000}).y, -80, 0.01);
    EXPECT_FLOAT_EQ(InputManager::ClampAngle(364, -360, 360), 4);
    EXPECT_FLOAT_EQ(InputManager::ClampAngle(-364, -360, 360), -4);

    Controls().SetInputEnabled(false);
    EXPECT_NEAR(turn({0, -500}).y, -80, 0.01);
}

TEST_F(InputManagerTest, TheMouseShootsWhetherOrNotTapsDo)
{
    Controls().SetTapToShootEnabled(false);
    InputFeed::PressKey(Key::MouseLeft);
    Pass(0.5);
    EXPECT_GT(TakeSent().size(), 1u);
}

TEST_F(InputManagerTest, TheMouseShootsThroughAControlThatLiesOverTheAim)
{
    Controls().AddIgnoreRect(1, {{0, 0}, Screen::Size});
    InputFeed::PressKey(Key::MouseLeft);
    Pass(0.5);
    EXPECT_GT(TakeSent().size(), 1u);
}

TEST_F(InputManagerTest, BindingsSwapAndAllChoicesOutlastTheRun)
{
    using enum GamepadButtonMapping;
    auto gamepad = GamepadManager::Instance();
    gamepad->SetButton(Reload, Key::JoystickButton5, true);
    gamepad->SetButton(Kit, "Axis2", true);
    gamepad->SetButton(Use, "Axis2", true);
    gamepad->SetInvertLook(true);
    PlayerPrefsUtil::SetString("Gamepad7", "no such thing");
    Controls().SetTapToShootEnabled(false);
    TouchManager::Instance()->SetUserLookSensitivity(0.8f);
    InputFeed::MoveAxis("Axis2", -0.2f);
    EXPECT_TRUE(gamepad->IsPressed(Use));
    EXPECT_FALSE(gamepad->IsPressed(Pause));

    GameManager::Dispose();
    StartManagers();
    RunFrames(1);
    gamepad = GamepadManager::Instance();
    Texts names;
    for (const auto action : {Shoot, Reload, Kit, Use, Pause})
        names.push_back(gamepad->GetButtonName(action));
    EXPECT_EQ(names, (Texts{"JoystickButton0", "JoystickButton5", "JoystickButton9", "Axis2", "JoystickButton7"}));
    EXPECT_FALSE(Controls().TapToShoot());
    EXPECT_FLOAT_EQ(TouchManager::Instance()->GetUserLookSensitivity(), 0.8f);

    InputFeed::MoveAxis("LookVertical", -0.5f);
    const InputSettings& settings = *Settings::Input();
    const float usual = (settings.GamepadLookMinSensitivity + settings.GamepadLookMaxSensitivity) / 2;
    EXPECT_NEAR(gamepad->GetLook().y, 0.25 * usual, 0.01);
}
