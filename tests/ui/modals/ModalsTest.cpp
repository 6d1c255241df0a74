#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "ui/modals/ActionSheetModalUIViewController.h"
#include "ui/modals/GlobalViewsFixture.h"
#include "ui/modals/PopupModalUIViewController.h"
#include "ui/modals/ProgressModalUIViewController.h"
#include "ui/modals/RaycastBlockerUIViewController.h"
#include "ui/modals/ScreenFaderUIViewController.h"
#include "ui/modals/TextInputModalUIViewController.h"

class ModalsTest : public GlobalViewsFixture
{
protected:
    std::function<void()> Note(const std::string& note)
    {
        return [this, note] { m_Notes += note + " "; };
    }

    /// The view that takes the touches at the edge of the screen.
    static std::string Uppermost()
    {
        const auto graphic = Canvas::FindAt({5, 5});
        return graphic ? graphic->Object().Parent()->Name : "";
    }

    const Ref<PopupModalUIViewController> m_Popup = PopupModalUIViewController::Instance();
    const Ref<ProgressModalUIViewController> m_Progress = ProgressModalUIViewController::Instance();
    const Ref<TextInputModalUIViewController> m_Input = TextInputModalUIViewController::Instance();
    const Ref<ActionSheetModalUIViewController> m_Sheet = ActionSheetModalUIViewController::Instance();
    std::string m_Notes;
};

TEST_F(ModalsTest, LieInTheirOrderWhicheverOpenedLast)
{
    const auto blocker = RaycastBlockerUIViewController::Instance();
    m_Popup->ShowMessage("");
    m_Progress->Open("");
    m_Input->ShowModal("", "", {});
    m_Sheet->ShowSheet("", {}, {});
    blocker->Show();
    Rest();
    for (const Ref<UIView> view : std::initializer_list<Ref<UIView>>{m_Popup, m_Progress, m_Input, m_Sheet, blocker})
    {
        EXPECT_EQ(Uppermost(), view->Object().Name);
        view->Close({}, true);
    }
    EXPECT_EQ(Uppermost(), "");

    ScreenFaderUIViewController::Instance()->FadeToBlack(0);
    m_Progress->Open("");
    Rest();
    EXPECT_EQ(Uppermost(), "Fader");
    m_Popup->ShowMessage(""); // clears the screen
    Rest();
    EXPECT_EQ(Uppermost(), "Popup");
    UIViewManager::CloseAll();
    EXPECT_FALSE(m_Progress->IsShown());
    EXPECT_TRUE(m_Popup->IsViewEnabled());
}

TEST_F(ModalsTest, WhatCoversTheScreenForAWhileDoesntComeBack)
{
    const auto fader = ScreenFaderUIViewController::Instance();
    m_Sheet->ShowSheet("", {}, {});
    m_Popup->ShowMessage("");
    m_Progress->Open("");
    RaycastBlockerUIViewController::Instance()->Show();
    Rest();
    fader->FadeToBlack(0);
    UIViewManager::Push();

    UIViewManager::CloseAll();
    m_Popup->Close({}, true);
    fader->FadeToClear(0);
    EXPECT_EQ(Uppermost(), "");
    UIViewManager::Pop();
    EXPECT_EQ(Uppermost(), "ActionSheet");
}

TEST_F(ModalsTest, APopupGivesItsAnswerOnceItIsGone)
{
    const std::string buttons = "/UIGlobal/Popup/View/Panel/Buttons/";
    const std::string ok = buttons + "Ok";
    const std::string cancel = buttons + "Cancel";
    const auto tap = [&](const std::string& button) {
        Rest();
        const auto place = At(button);
        Tap(place);
        EXPECT_EQ(m_Notes, "");
        Tap(place);
        Rest();
        return std::exchange(m_Notes, {});
    };

    m_Popup->ShowMessage("Leave?", Note("left"), Note("stayed"), PopupStyle::OkCancel, "Leave", "Stay");
    EXPECT_EQ(TextOf(ok + "/Label"), "Leave");
    EXPECT_EQ(TextOf(cancel + "/Label"), "Stay");
    EXPECT_EQ(tap(cancel), "stayed ");

    m_Popup->ShowMessage("Leave?", [&] {
        m_Notes += TextOf(ok + "/Label");
        m_Popup->ShowMessage("Bye");
    });
    EXPECT_FALSE(Find(cancel)->IsActiveInHierarchy());
    EXPECT_EQ(tap(ok), "global.ok");
    EXPECT_TRUE(m_Popup->IsViewEnabled());
    EXPECT_EQ(tap(ok), "");
    EXPECT_FALSE(m_Popup->IsShown());
}

TEST_F(ModalsTest, ProgressCanBeCancelledAfterItsTime)
{
    const auto canCancel = [](int frames) {
        RunFrames(frames, 1.0 / 32);
        return Find("/UIGlobal/Progress/View/Cancel")->IsActiveInHierarchy();
    };
    m_Progress->Open("Searching", 2, Note("cancelled"));
    EXPECT_FALSE(canCancel(63));
    m_Progress->Open("Searching", 1, Note("cancelled"));
    EXPECT_FALSE(canCancel(31));
    EXPECT_TRUE(canCancel(1));
    Tap(At("/UIGlobal/Progress/View/Cancel"));
    EXPECT_EQ(m_Notes, "cancelled ");

    m_Progress->Open("Searching", 1);
    m_Progress->Close();
    m_Progress->Open("Joining");
    EXPECT_FALSE(canCancel(64));
    EXPECT_EQ(TextOf("/UIGlobal/Progress/View/Panel/Body"), "Joining");
}

TEST_F(ModalsTest, ProgressIsBlackOnlyUntilItCloses)
{
    const auto background = Find<Image>("/UIGlobal/Progress/View");
    const auto usual = background->Tint();
    m_Progress->SetBlackBackground(true);
    EXPECT_EQ(background->Tint(), usual);

    m_Progress->Open("Loading");
    m_Progress->SetBlackBackground(true);
    m_Progress->Open("Joining");
    EXPECT_EQ(background->Tint(), (Colour{0, 0, 0}));
    m_Progress->Close({}, true);
    EXPECT_EQ(background->Tint(), usual);
}

TEST_F(ModalsTest, ATextIsAskedForUntilItIsRight)
{
    const std::string subTitle = "/UIGlobal/TextInput/View/Panel/SubTitle";
    const auto usual = Find<Label>(subTitle)->Tint();
    const auto take = [&](const std::string& value) { m_Notes += value; };
    const auto type = [](std::string_view text) {
        InputFeed::Type(text);
        RunFrames(1);
    };

    m_Input->ShowModal("Name", "Seen by all", take, "Player 7", "^.{3,}$", "Too short");
    Rest();
    type("Zo");
    PressKey(Key::Return);
    EXPECT_EQ(TextOf(subTitle), "Seen by all\nToo short");
    EXPECT_NE(Find<Label>(subTitle)->Tint(), usual);
    type("ë");
    EXPECT_EQ(TextOf(subTitle), "Seen by all");
    EXPECT_EQ(Find<Label>(subTitle)->Tint(), usual);
    EXPECT_EQ(m_Notes, "");
    Tap(At("/UIGlobal/TextInput/View/Panel/Entry/Ok"));
    EXPECT_EQ(m_Notes, "Zoë");
    EXPECT_FALSE(m_Input->IsViewEnabled());

    m_Input->ShowModal("Motto", "", [&](const std::string&) { m_Input->ShowModal("Another one", "", take); });
    Rest();
    EXPECT_FALSE(Find(subTitle)->IsActiveInHierarchy());
    PressKey(Key::Return);
    Rest();
    EXPECT_TRUE(m_Input->IsViewEnabled());
    PressKey(Key::Return);
    EXPECT_FALSE(m_Input->IsViewEnabled());
    EXPECT_EQ(m_Notes, "Zoë");
}

TEST_F(ModalsTest, ASheetOffersItsActionsAndAWayOut)
{
    const std::string list = "/UIGlobal/ActionSheet/View/Panel/Actions/Content";
    const auto texts = [&] {
        std::string all;
        for (const auto& label : Find(list)->GetAllBelow<Label>())
            all += label->Text() + " ";
        return all;
    };
    m_Sheet->ShowSheet("Ravn", Note("cancelled"), {{"Mute", Note("muted")}, {"Report", {}}});
    Rest();
    EXPECT_EQ(texts(), "Mute Report global.cancel ");
    Tap(At(list + "/ActionButton"));
    EXPECT_TRUE(m_Sheet->IsViewEnabled());

    m_Sheet->ShowSheet("Ravn", Note("cancelled"), {{"Unmute", {}}});
    Rest();
    EXPECT_EQ(texts(), "Unmute global.cancel ");
    Tap(At(list + "/CancelButton"));
    EXPECT_EQ(m_Notes, "muted cancelled ");
    EXPECT_FALSE(m_Sheet->IsViewEnabled());
}
