#include "core/flow/GameManager.h"
#include "core/states/MenuGameState.h"
#include "engine/render/Screen.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "ui/modals/GlobalViewsFixture.h"
#include "ui/modals/PopupModalUIViewController.h"
#include "ui/modals/ScreenFaderUIViewController.h"
#include "ui/modals/ToasterNotificationUIController.h"

class ToasterTest : public GlobalViewsFixture
{
protected:
    ToasterTest() { GameManager::Initialize<MenuGameState>(); }

    /// A notice that tells whether it was tapped or dismissed.
    NotificationData Notice(const std::string& title, float seconds = 2)
    {
        return {title,
                "",
                "",
                [=, this] { m_Notes += title + " tapped "; },
                [=, this] { m_Notes += title + " dismissed "; },
                seconds};
    }

    /// The titles of the toasts that are there, also of those that slide out.
    std::string Shown() const
    {
        std::string titles;
        for (const auto& toast : m_Toaster->Object().Children())
            titles += toast->Find("Texts/Title")->Get<Label>()->Text() + " ";
        return titles;
    }

    const Ref<ToasterNotificationUIController> m_Toaster = ToasterNotificationUIController::Instance();
    std::string m_Notes;
};

TEST_F(ToasterTest, NoticesShowOneAfterTheOther)
{
    for (const std::string title : {"a", "b", "c"})
        m_Toaster->ShowNotification(Notice(title));
    EXPECT_EQ(Shown(), "a ");
    RunFrames(20, 0.1);
    EXPECT_EQ(m_Notes, "a dismissed ");
    EXPECT_EQ(Shown(), "a b ");
    RunFrames(11, 0.1);
    EXPECT_EQ(Shown(), "b ");
    Tap(At("/UIGlobal/Toaster/Toast"));
    Tap(At("/UIGlobal/Toaster/Toast"));
    EXPECT_EQ(Shown(), "b c ");
    EXPECT_EQ(m_Notes, "a dismissed b tapped ");
}

TEST_F(ToasterTest, OnlyANoticeAtRestTakesTaps)
{
    m_Toaster->ShowNotification(Notice("a"));
    m_Toaster->ShowNotification(Notice("b"));
    RunFrames(20, 0.01);
    Tap(At("/UIGlobal/Toaster/Toast"));
    EXPECT_EQ(m_Notes, "");
    RunFrames(10, 0.01);
    Tap(At("/UIGlobal/Toaster/Toast"));
    EXPECT_EQ(m_Notes, "a tapped ");

    RunFrames(15, 0.01);
    EXPECT_EQ(m_Toaster->Object().Children().back()->Get<CanvasGroup>()->Alpha(), 0); // the first one still leaves
}

TEST_F(ToasterTest, ANoticeLeavesADialogItsTitleAndItsWayOut)
{
    const auto popup = PopupModalUIViewController::Instance();
    const auto areaOf = [](const char* path) {
        const auto corners = Find<Rect>(path)->Corners();
        return Area{corners[0], corners[2]};
    };
    std::string message;
    for (int line = 0; line < 20; ++line)
        message += "A long message\n";

    m_Toaster->ShowNotification(Notice("a", 9));
    for (const bool hasDialog : {false, true, false})
    {
        hasDialog ? popup->ShowMessage(message) : popup->Close();
        RunFrames(10, 0.1);
        const auto notice = areaOf("/UIGlobal/Toaster/Toast");
        EXPECT_EQ(notice.Centre().y < Screen::Size.y / 2, hasDialog);
        if (hasDialog)
            EXPECT_LT(notice.Max.y, areaOf("/UIGlobal/Popup/View/Panel/Buttons/Ok").Min.y);
    }
}

TEST_F(ToasterTest, DuringAMatchNoticesWaitAndThoseThatAreStillTrueFollowIt)
{
    GameManager::Dispose();
    bool isTrue = true;
    for (const std::string title : {"a", "b", "c"})
    {
        auto notice = Notice(title, 0.5);
        if (title == "b")
            notice.IsStillTrue = [&] { return isTrue; };
        m_Toaster->ShowNotification(notice);
    }
    RunFrames(1);
    EXPECT_EQ(Shown(), "");

    GameManager::Initialize<MenuGameState>();
    ScreenFaderUIViewController::Instance()->FadeToBlack(0);
    RunFrames(2);
    EXPECT_EQ(Shown(), "") << "while the menu can't be seen";
    ScreenFaderUIViewController::Instance()->FadeToClear(0);
    RunFrames(2);
    EXPECT_EQ(Shown(), "a ");
    isTrue = false;
    RunFrames(6, 0.1);
    EXPECT_EQ(Shown(), "a c ");
}

TEST_F(ToasterTest, NoticesWithoutATimeLetTheNextOneIn)
{
    m_Toaster->ShowNotification(Notice("a"));
    m_Toaster->ShowNotification(Notice("b", 0));
    m_Toaster->ShowNotification(Notice("c", -1));
    m_Toaster->ShowNotification(Notice("d"));
    RunFrames(20, 0.1);
    EXPECT_EQ(Shown(), "a b c d ");
    EXPECT_EQ(m_Notes, "c dismissed b dismissed a dismissed ");
}

TEST_F(ToasterTest, ASwipeUpwardsDismisses)
{
    const auto swipe = [](std::initializer_list<float> steps) {
        RunFrames(30);
        auto finger = At("/UIGlobal/Toaster/Toast");
        Press(finger);
        for (const float step : steps)
            Drag(finger += glm::vec2(0, step));
        Release();
    };
    m_Toaster->ShowNotification(Notice("a", 9));
    swipe({30, -25, 40});
    EXPECT_EQ(m_Notes, "");
    swipe({10});
    EXPECT_EQ(m_Notes, "a tapped ");
    m_Toaster->ShowNotification(Notice("b", 9));
    RunFrames(60);
    swipe({30, 25});
    EXPECT_EQ(m_Notes, "a tapped b dismissed ");
}

TEST_F(ToasterTest, EveryNoticeHasAnIcon)
{
    const auto iconOf = [&](const std::string& name) {
        m_Toaster->ShowNotification({"", "", name, {}, {}, 0});
        return m_Toaster->Object().Children().back()->Find("Icon")->Get<Image>()->Picture()->Name;
    };
    Write("pictures/UI/Notifications/party.svg",
          R"(<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8"><path d="M0 0H8V8Z"/></svg>)");
    EXPECT_EQ(iconOf("party"), "UI/Notifications/party");
    EXPECT_EQ(iconOf("clan"), "UI/Notifications/empty");
    EXPECT_EQ(iconOf(""), "UI/Notifications/empty");
}
