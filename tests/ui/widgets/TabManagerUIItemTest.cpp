#include "ui/widgets/TabManagerUIItem.h"

#include "engine/ui/Toggle.h"
#include "ui/views/ViewFixture.h"

/// A page that notes when it begins and ends its work.
class ProbeTab : public BaseUITab
{
public:
    void Enable() override
    {
        BaseUITab::Enable();
        Notebook::s_Notes.push_back(Object().Name + " begins");
    }

    void Disable() override
    {
        BaseUITab::Disable();
        Notebook::s_Notes.push_back(Object().Name + " ends");
    }

    DESCRIBE_AFTER(BaseUITab, ProbeTab)
};
COMPONENT(ProbeTab)

class TabManagerUIItemTest : public ViewFixture
{
protected:
    /// Runs a bar with tabs for the pages A, B and C; B is open.
    TabManagerUIItemTest()
    {
        std::string tabs;
        std::string pages;
        for (const std::string page : {"A", "B", "C"})
        {
            tabs += "  - {name: " + page + ", template: Tab, components: {TabNavigatorUIItem: {tab: /Canvas/" + page +
                    ", onOpenTab: OnEvent(tab " + page + ")}}}\n";
            pages += "- {name: " + page + ", template: TabPage, components: {ProbeTab: }}\n";
        }
        Load("- name: Bar\n  template: TabBar\n"
             "  components: {TabManagerUIItem: {tabs: [A, B, C], currentIndex: 1}}\n  children:\n" +
             tabs + pages);
        m_Bar = Find<TabManagerUIItem>("Bar");
    }

    /// The tabs that are on, and the pages that are open.
    static std::string Open()
    {
        std::string open;
        for (const std::string page : {"A", "B", "C"})
        {
            open += Find<Toggle>("Bar/" + page)->IsOn() ? page : "";
            open += Find<BaseUITab>(page)->IsOpen() ? " " + page : "";
        }
        return open;
    }

    Ref<TabManagerUIItem> m_Bar;
};

TEST_F(TabManagerUIItemTest, KeepsOnePageOpen)
{
    EXPECT_EQ(Open(), "B B");
    EXPECT_EQ(Notes(), "tab B, B begins");

    Tap(At("Bar/C"));
    EXPECT_EQ(Open(), "C C");
    EXPECT_EQ(Notes(), "tab C, B ends, C begins");
    Tap(At("Bar/C"));
    m_Bar->OpenTab(Find<BaseUITab>("C"));
    EXPECT_EQ(Notes(), "");

    m_Bar->OpenTab(Find<BaseUITab>("A"));
    EXPECT_EQ(Open(), "A A");
}

TEST_F(TabManagerUIItemTest, OpensTheSamePageAgainAfterItWasHidden)
{
    const auto bar = Find("Bar");
    m_Bar->OpenTab(Find<BaseUITab>("C"));
    bar->SetActive(false);
    EXPECT_EQ(Open(), "");
    bar->SetActive(true);
    EXPECT_EQ(Open(), "C C");

    m_Bar->OpenTab(nullptr); // no tab's page
    EXPECT_EQ(Open(), "");
    bar->SetActive(false);
    bar->SetActive(true);
    EXPECT_EQ(Open(), "C C");
}

TEST_F(TabManagerUIItemTest, LeavesThePagesAloneWhenTheGameEnds)
{
    Notes();
    Frame::Quit();
    EXPECT_EQ(Notes(), "");
}
