#include "avatar/motor/CharacterMotor.h"
#include "engine/scene/Frame.h"
#include "hud/HudFixture.h"

using AttentionTest = HudFixture;

TEST_F(AttentionTest, APressActsOnlyOnWhatThePlayerLooksAt)
{
    StartMatch(GameMode::Mayhem, {TeamID::None, TeamID::None});
    const auto weapon = Avatar(ME).ActiveWeaponSlot();
    Hold(Key::Escape, 0.1);
    See("hud.pause.resume");
    Hold(Key::Q, 0.1);
    Tap("hud.pause.quit");
    See("hud.abandon_message");
    Hold(Key::Q, 0.1);
    Hold(Key::Escape, 0.1);
    SeeNo("hud.abandon_message", 1);
    EXPECT_TRUE(Match().IsPausedPlayerState()) << "only the question is answered";

    Tap("Arrange");
    Tap("hud.customiser.save");
    Play(0.5);
    Hold(Key::Return, 0.1);
    EXPECT_TRUE(Match().IsPlayingPlayerState()) << "the panel's buttons are gone";
    EXPECT_FALSE(EventSystem::Selected()) << "and none of the HUD stands out";
    EXPECT_EQ(Avatar(ME).ActiveWeaponSlot(), weapon);
    Hold(Key::Q, 0.1);
    EXPECT_NE(Avatar(ME).ActiveWeaponSlot(), weapon);

    m_Room->Tell(RoomMessage<&Events::OnRoundComplete>(TeamID::None, {ME}, true));
    m_Room->Sent.clear();
    Hold(Key::Space, 0.5);
    EXPECT_TRUE(m_Room->Sent.empty()) << "a shot from behind the table";
    Frame::Focus(false);
    Frame::Focus(true);
    Tap("hud.pause.resume");
    Hold(Key::Space, 0.5);
    EXPECT_TRUE(m_Room->Sent.empty()) << "nor after a pause there";
}

TEST_F(AttentionTest, AClosingDialogStillTakesWhatIsPressed)
{
    StartMatch(GameMode::Mayhem, {TeamID::None, TeamID::None});
    const auto popup = PopupModalUIViewController::Instance();
    popup->ShowMessage("News");
    Tap("global.ok");
    m_Room->Sent.clear();
    InputFeed::PressKey(Key::Space);
    Play(0.05);
    ASSERT_TRUE(popup->IsShown() && !popup->IsViewEnabled());
    Play(0.5);
    EXPECT_TRUE(m_Room->Sent.empty()) << "a shot behind it";
    InputFeed::ReleaseKey(Key::Space);
    Hold(Key::Space, 0.1);
    EXPECT_FALSE(m_Room->Sent.empty());
}

TEST_F(AttentionTest, ADialogEndsTheFireOfAFingerThatStaysOnTheButton)
{
    Input::IsBarePhone = true;
    StartMatch(GameMode::Mayhem, {TeamID::None, TeamID::None});
    InputFeed::PressFinger(PlaceOf("View/Shoot"), 1);
    Play(0.3);
    PopupModalUIViewController::Instance()->ShowMessage("News");
    Tap("global.ok");
    m_Room->Sent.clear();
    Play(1);
    EXPECT_TRUE(m_Room->Sent.empty());

    InputFeed::ReleaseFinger(1);
    Hold("View/Shoot", 0.1);
    EXPECT_FALSE(m_Room->Sent.empty());
}

TEST_F(AttentionTest, BackPausesAndLeadsBackOnAPhoneAsOnADesktop)
{
    for (const bool isPhone : {false, true})
    {
        Input::IsBarePhone = isPhone;
        StartMatch(GameMode::Mayhem, {TeamID::None, TeamID::None});
        const auto goBack = [&] {
            Hold(Key::Escape, 0.1);
            Play(0.2);
            return Match().IsPausedPlayerState();
        };
        InputFeed::PressKey(Key::W);
        EXPECT_TRUE(goBack());
        EXPECT_FALSE(EventSystem::ShowsSelection()) << "W walked, and chooses nothing before it is let go";
        EXPECT_FALSE(goBack());
        EXPECT_EQ(CharacterMotor::Instance()->IsMoving(), !isPhone) << "and walks on";
        InputFeed::ReleaseKey(Key::W);

        EXPECT_TRUE(goBack());
        Tap("Arrange");
        See("hud.customiser.save");
        EXPECT_FALSE(goBack()) << "while he arranges the HUD";
    }
}

TEST_F(AttentionTest, AFightBeginsPausedOnlyForWhoIsStillAway)
{
    for (const bool isBack : {true, false})
    {
        Load(GameMode::Mayhem);
        m_Room->Join(ME);
        m_Room->WarmUp();
        Spawn(ME);
        Frame::Focus(false);
        Play(0.1);
        Frame::Focus(isBack);
        m_Room->Play(GameMode::Mayhem);
        Play(0.2);
        EXPECT_EQ(Match().IsPausedPlayerState(), !isBack);
    }
    Frame::Focus(true);
}
