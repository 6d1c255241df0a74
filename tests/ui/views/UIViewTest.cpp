#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "ui/views/BaseUIViewController.h"
#include "ui/views/UIViewManager.h"
#include "ui/views/ViewFixture.h"

/// A view that others reach by its class.
class ProbeDialog : public BaseUIViewController<ProbeDialog>
{
public:
    DESCRIBE_AFTER(BaseUIViewController, ProbeDialog)
};
COMPONENT(ProbeDialog)

class UIViewTest : public ViewFixture
{
protected:
    /// Runs a page that moves, `Page`, with a button to go back, and another one within it, `Page/Details`, that
    /// doesn't.
    void LoadPage()
    {
        Load("- name: Page\n  template: View\n  components: {ProbeView: }\n  children:\n"
             "  - {name: View, children: [{name: Back, template: Button, components: {Button: {click: Back}}}]}\n"
             "  - {name: Details, rect: , components: {ProbeView: {isNested: false}}, children: [{name: View}]}\n");
        m_Page = Find<UIView>("Page");
        m_Details = Find<UIView>("Page/Details");
    }

    /// Notes that a view called back.
    static void Done() { Notebook::s_Notes.push_back("done"); }

    static float Alpha() { return Find<CanvasGroup>("Page/View")->Alpha(); }

    Ref<UIView> m_Page;
    Ref<UIView> m_Details;
};

TEST_F(UIViewTest, FadesInAndOutAndTellsWhenItRests)
{
    LoadPage();
    EXPECT_FALSE(m_Page->IsViewEnabled());
    m_Page->Open();
    EXPECT_TRUE(m_Page->IsViewEnabled());
    RunFrames(7);
    EXPECT_NEAR(Alpha(), 0.5f, 0.01f);
    EXPECT_EQ(Notes(), "Page opens");
    RunFrames(8);
    EXPECT_EQ(Alpha(), 1);
    EXPECT_EQ(Notes(), "Page open");

    m_Page->Close(Done);
    EXPECT_FALSE(m_Page->IsViewEnabled());
    RunFrames(5);
    EXPECT_TRUE(m_Page->IsShown());
    EXPECT_EQ(Notes(), "Page closes");
    RunFrames(10);
    EXPECT_FALSE(m_Page->IsShown());
    EXPECT_EQ(Notes(), "Page closed, done");

    m_Page->Open(true);
    EXPECT_EQ(Alpha(), 1);
    m_Page->Close(Done, true);
    EXPECT_EQ(Notes(), "Page opens, Page open, Page closes, Page closed, done");

    m_Details->Open();
    m_Details->Close(Done);
    EXPECT_EQ(Notes(), "Details opens, Details open, Details closes, Details closed, done");
}

TEST_F(UIViewTest, SlidesToAndFromTheSideThatIsNamed)
{
    LoadPage();
    const auto xAfter = [&](const std::function<void()>& request) {
        request();
        RunFrames(7);
        const float x = Find<Rect>("Page/View")->Position().x;
        RunFrames(20);
        return x;
    };
    EXPECT_EQ(UIViewManager::CurrentView, nullptr);
    EXPECT_GT(xAfter([&] { m_Page->NavOpen(true); }), 100);
    EXPECT_EQ(UIViewManager::CurrentView, m_Page);
    EXPECT_LT(xAfter([&] { m_Page->NavClose(false); }), -100);
    EXPECT_LT(xAfter([&] { m_Page->NavOpen(false); }), -100);
    EXPECT_GT(xAfter([&] { m_Page->NavClose(true); }), 100);

    m_Page->NavClose(true); // has no effect, also not on the next call
    RunFrames(2);
    EXPECT_EQ(xAfter([&] { m_Page->Open(); }), 0);
}

TEST_F(UIViewTest, APageCanBeUsedOnlyOnceItHasSlidIn)
{
    LoadPage();
    m_Page->NavOpen(true);
    RunFrames(7);
    EXPECT_FALSE(Find<Button>("Page/View/Back")->IsUsable());
    RunFrames(20);
    EXPECT_TRUE(Find<Button>("Page/View/Back")->IsUsable());
}

TEST_F(UIViewTest, TheLastCallHoldsAndEveryCallbackIsCalled)
{
    struct Request
    {
        bool IsOpen;
        std::function<void()> Make;
    };

    LoadPage();
    int due = 0;
    const auto close = [&](bool skipAnimation) {
        ++due;
        m_Page->Close([&] { --due; }, skipAnimation);
    };
    const Request requests[] = {{true, [&] { m_Page->Open(); }},         {false, [&] { close(false); }},
                                {true, [&] { m_Page->Open(true); }},     {false, [&] { close(true); }},
                                {true, [&] { m_Page->NavOpen(true); }},  {false, [&] { m_Page->NavClose(true); }},
                                {true, [&] { m_Page->NavOpen(false); }}, {false, [&] { m_Page->NavClose(false); }}};
    for (int frames = 0; frames < 15; ++frames)
        for (const auto& first : requests)
            for (const auto& last : requests)
            {
                first.Make();
                RunFrames(frames);
                last.Make();
                m_Page->StopAllTasks(); // as some views do
                RunFrames(16);
                SCOPED_TRACE(
                    Format("request {0}, {1} frames, request {2}", &first - requests, frames, &last - requests));
                ASSERT_EQ(due, 0);
                ASSERT_TRUE(Notes().ends_with(last.IsOpen ? "Page open" : "Page closed"));
                RunFrames(16);
                ASSERT_EQ(Notes(), "");
                ASSERT_EQ(m_Page->IsShown(), last.IsOpen);
                ASSERT_EQ(Alpha(), last.IsOpen);
            }
}

TEST_F(UIViewTest, RestsAlsoWhenItsObjectIsSwitchedOffOnTheWay)
{
    LoadPage();
    m_Page->Open();
    RunFrames(5);
    m_Page->Object().SetActive(false);
    m_Page->Close(Done);
    EXPECT_EQ(Notes(), "Page opens, Page closes, Page closed, done");

    m_Page->Open();
    m_Page->Object().SetActive(true);
    m_Page->Close(Done);
    RunFrames(5);
    m_Page->Object().SetActive(false);
    RunFrames(20);
    m_Page->Object().SetActive(true);
    RunFrames(2);
    EXPECT_EQ(Notes(), "Page opens, Page open, Page closes, Page closed, done");
    EXPECT_FALSE(m_Page->IsShown());
}

TEST_F(UIViewTest, GoesBackToWhereThePlayerCameFrom)
{
    LoadPage();
    UIViewManager::Push();
    m_Details->Open();
    UIViewManager::Push();
    m_Page->Open(true);
    Notes();
    Tap(At("Page/View/Back"));
    Tap(At("Page/View/Back"));
    m_Page->Back();
    RunFrames(20);
    EXPECT_EQ(Notes(),
              "Page closes, Page closes, Page closed, Details closes, Details closed, Details opens, Details open");
    EXPECT_EQ(UIViewManager::HistoryCount(), 1u); // going back twice on the way counts once

    m_Details->Back();
    RunFrames(20);
    EXPECT_EQ(Notes(), "Details closes, Details closed, Page opens, Page open"); // the one that it lies in

    UIViewManager::ResetHistory();
    m_Page->Back();
    RunFrames(20);
    EXPECT_EQ(Notes(), "Page closes, Page closed");

    m_Page->Open(true);
    m_Page->SetBackAction([&] {
        m_Page->SetBackAction({});
        Done();
    });
    Tap(At("Page/View/Back"));
    EXPECT_EQ(Notes(), "Page opens, Page open, done");
}

TEST_F(UIViewTest, GoesNowhereWhenALaterCallLedElsewhere)
{
    LoadPage();
    UIViewManager::Push();
    m_Page->Open(true);
    m_Page->Back();
    m_Page->Open();
    RunFrames(20);
    EXPECT_TRUE(m_Page->IsViewEnabled());
    EXPECT_EQ(UIViewManager::HistoryCount(), 1u);

    m_Page->Back();
    UIViewManager::CloseAll();
    EXPECT_EQ(UIViewManager::HistoryCount(), 1u);

    m_Page->Open(true);
    m_Page->Back();
    UIViewManager::Push();
    RunFrames(20);
    EXPECT_EQ(UIViewManager::HistoryCount(), 2u);
}

TEST_F(UIViewTest, GamepadsBeginWithTheFirstButton)
{
    LoadPage();
    EventSystem::SendsNavigation = false;
    m_Page->Open(true);
    EXPECT_FALSE(EventSystem::Selected());
    EventSystem::SendsNavigation = true;
    m_Page->Open(true);
    EXPECT_EQ(EventSystem::Selected(), Find<Selectable>("Page/View/Back"));
    EXPECT_EQ(EventSystem::FirstSelected, EventSystem::Selected());
}

TEST_F(UIViewTest, IsReachedByItsClassWhileItIsThere)
{
    EXPECT_FALSE(ProbeDialog::Instance());
    Load("- {name: Dialog, components: {ProbeDialog: }}\n");
    EXPECT_EQ(TakeLog(LogType::Error),
              std::vector<std::string>{"UIView controller tried to activate on a gameobject without a view! [Dialog]"});
    const auto dialog = ProbeDialog::Instance();
    dialog->Open();
    EXPECT_FALSE(dialog->IsViewEnabled());
    dialog->Close(Done);
    EXPECT_EQ(Notes(), "done");
    Find("Dialog")->Destroy();
    EXPECT_FALSE(ProbeDialog::Instance());
}

TEST_F(UIViewTest, HearsOfTheMatchWhileItsObjectIsActive)
{
    Load("- {name: Feed, components: {ProbeView: {hearsOfMatch: true}}, children: [{name: View}]}\n"
         "- {name: Deaf, components: {ProbeView: }, children: [{name: View}]}\n");
    UIEventManager::OnPlayerDied({3});
    EXPECT_EQ(Notes(), "Feed hears 3");
    Find("Feed")->SetActive(false);
    UIEventManager::OnPlayerDied({4});
    EXPECT_EQ(Notes(), "");
    Find("Feed")->SetActive(true);
    UIEventManager::OnPlayerDied({5});
    EXPECT_EQ(Notes(), "Feed hears 5");
}
