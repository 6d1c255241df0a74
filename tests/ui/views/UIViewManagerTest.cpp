
#include "ui/views/ViewFixture.h"

/// Runs views that open and close at once.
class UIViewManagerTest : public ViewFixture
{
protected:
    UIViewManagerTest()
    {
        std::string views;
        for (const std::string view :
             {"Menu: {group: MainMenu, tag: Party}", "News: {group: MainMenuItem}", "Ammo: {group: HUD}",
              "Score: {group: HUD, tag: HUDAlwaysOn}", "Popup: {group: Ignore, tag: Party, isNested: false}"})
        {
            const auto colon = view.find(':');
            views += "- {name: " + view.substr(0, colon) + ", components: {ProbeView" + view.substr(colon) +
                     "}, children: [{name: View}]}\n";
        }
        Load(views);
    }

    static Ref<UIView> View(const std::string& name) { return Find<UIView>(name); }

    static void Open(std::initializer_list<std::string> names)
    {
        for (const auto& name : names)
            View(name)->Open();
        Notes();
    }

    /// The names of the open views, in the order in which they were made.
    static std::string OpenViews()
    {
        std::string names;
        for (const auto& view : Scenes::Find("/Canvas")->GetAllBelow<UIView>())
            if (view->IsViewEnabled())
                names += (names.empty() ? "" : " ") + view->Object().Name;
        return names;
    }
};

TEST_F(UIViewManagerTest, ClosesWhatIsntSpared)
{
    const std::initializer_list<std::string> all{"Menu", "News", "Ammo", "Score", "Popup"};
    const std::pair<std::function<void()>, std::string> cases[] = {
        {[] { UIViewManager::CloseAll(); }, "Popup"},
        {[] { UIViewManager::CloseAll(View("News")); }, "News Popup"},
        {[] { UIViewManager::CloseGroup(UIGroup::HUD); }, "Menu News Popup"},
        {[] { UIViewManager::CloseGroup(UIGroup::HUD, UITag::HUDAlwaysOn); }, "Menu News Score Popup"},
        {[] { UIViewManager::CloseGroup(UIGroup::Ignore); }, "Menu News Ammo Score Popup"}};
    for (const auto& [close, left] : cases)
    {
        Open(all);
        close();
        EXPECT_EQ(OpenViews(), left);
    }
    UIViewManager::CloseAll();
    Notes();
    UIViewManager::CloseAll();
    EXPECT_EQ(Notes(), "");
}

TEST_F(UIViewManagerTest, OpensGroupsAndTags)
{
    Open({"Ammo"});
    UIViewManager::OpenGroup(UIGroup::HUD);
    EXPECT_EQ(Notes(), "Ammo opens, Ammo open, Score opens, Score open");
    EXPECT_EQ(UIViewManager::CurrentView, View("Score"));

    UIViewManager::OpenTag(UITag::None);
    EXPECT_EQ(OpenViews(), "Ammo Score");
    EXPECT_FALSE(UIViewManager::HasOpenTag(UITag::None));
    EXPECT_FALSE(UIViewManager::HasOpenTag(UITag::Party));
    UIViewManager::OpenTag(UITag::Party);
    EXPECT_EQ(Notes(), "Menu opens for Party, Menu open, Popup opens for Party, Popup open");
    EXPECT_EQ(UIViewManager::OpeningTag(), UITag::None);
    EXPECT_EQ(OpenViews(), "Menu Ammo Score Popup");
    EXPECT_TRUE(UIViewManager::HasOpenTag(UITag::Party));
    EXPECT_EQ(UIViewManager::CurrentView, View("Menu"));
}

TEST_F(UIViewManagerTest, BringsBackWhatWasOpen)
{
    UIViewManager::Pop();
    UIViewManager::Push();
    Open({"Menu", "News", "Ammo"});
    UIViewManager::Push();
    EXPECT_EQ(UIViewManager::HistoryCount(), 2u);

    UIViewManager::CloseAll(View("Menu"));
    Open({"Score"});
    Find("News")->Destroy();
    UIViewManager::Pop();
    EXPECT_EQ(Notes(), "Ammo opens, Ammo open");
    EXPECT_EQ(OpenViews(), "Menu Ammo Score");

    UIViewManager::Pop();
    EXPECT_EQ(Notes(), "");
    EXPECT_EQ(UIViewManager::HistoryCount(), 0u);
    UIViewManager::CloseAll();
    EXPECT_EQ(OpenViews(), "");
}
