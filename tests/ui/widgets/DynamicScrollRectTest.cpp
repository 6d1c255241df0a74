#include "ui/widgets/DynamicScrollRect.h"

#include "engine/ui/Label.h"
#include "engine/ui/Selectable.h"
#include "ui/views/ViewFixture.h"

/// Runs a list with rows of 60 units in a view of 300, whose owner writes the index of its entry into each row.
class DynamicScrollRectTest : public ViewFixture
{
protected:
    DynamicScrollRectTest()
    {
        Write("templates/Entry.yaml",
              "name: Entry\nrect: {anchor: wide top, size: [0, 60]}\n"
              "components: {Image: , Button: }\nchildren:\n- {name: Index, components: {Label: }}\n");
        Load("- {name: Empty, rect: , components: {DynamicScrollRect: }}\n"
             "- {name: Hidden, active: false, template: LongList}\n"
             "- name: List\n  template: LongList\n  rect: {anchor: centre, size: [400, 300]}\n"
             "  components: {DynamicScrollRect: {row: Entry, entrySpacing: 0}}\n");
        m_List = Find<DynamicScrollRect>("List");
        m_List->OnScroll.Add([this](int first) { Fill(first); });
    }

    void Fill(int first)
    {
        m_First = first;
        ++m_Fills;
        for (const auto& row : Rows())
            row->GetBelow<Label>(Which::All)->SetText(std::to_string(first++));
    }

    std::vector<Ref<SceneObject>> Rows() const { return m_List->Content()->Object().Children(); }

    /// What its owner does when the entries have changed.
    void Rebuild(int entries)
    {
        m_List->Setup(entries);
        m_List->ScrollToIndex(m_First);
    }

    /// How far the list is scrolled, in entries.
    float Top() const { return m_List->Content()->Position().y / 60; }

    /// The text that the player reads at a height of the view, from 0 at its top to 300.
    std::string TextAt(float y) const
    {
        for (const auto& row : Rows())
            if (row->IsActiveInHierarchy() && row->Get<Rect>()->Contains({640, 510 - y}))
                return row->GetBelow<Label>()->Text();
        return "nothing";
    }

    /// Expects each entry at its place all over the view.
    void ExpectEntries() const
    {
        for (const float y : {1, 100, 200, 299})
        {
            const int entry = static_cast<int>(std::floor(Top() + y / 60));
            ASSERT_EQ(TextAt(y), entry < 0 ? "nothing" : std::to_string(entry)) << "at " << Top();
        }
    }

    Ref<DynamicScrollRect> m_List;
    int m_First = 0;
    int m_Fills = 0;
};

TEST_F(DynamicScrollRectTest, AFewRowsShowAllEntries)
{
    m_List->Setup(100);
    EXPECT_EQ(Rows().size(), 8u);
    EXPECT_EQ(m_List->Content()->Size(), glm::vec2(400, 6000));
    m_List->ScrollToIndex(0);
    ExpectEntries();

    m_List->SetPosition({0, 0.5});
    EXPECT_EQ(m_First, 46);
    ExpectEntries();
    m_List->ScrollToIndex(20);
    EXPECT_EQ(TextAt(1), "20");
    EXPECT_EQ(m_First, 19);
    m_List->ScrollToIndex(99);
    EXPECT_EQ(TextAt(299), "99");
    EXPECT_EQ(Rows().size(), 8u);
    RunFrames(2);
    EXPECT_EQ(m_Fills, 4); // no more than need be
}

TEST_F(DynamicScrollRectTest, FingersFindEveryEntryAtItsPlace)
{
    Rebuild(5000);
    float farthest = 0;
    for (const float way : {60, 60, -70, -70, -70}) // the last ones go beyond the top
    {
        Press({640, 360});
        for (int i = 1; i <= 4; ++i)
        {
            Drag({640, 360 + way * static_cast<float>(i)});
            ExpectEntries();
        }
        Release();
        for (int i = 0; i < 40; ++i)
        {
            RunFrames(1);
            ExpectEntries();
        }
        farthest = std::max(farthest, Top());
    }
    EXPECT_GT(farthest, 30);
    EXPECT_EQ(Top(), 0);
}

TEST_F(DynamicScrollRectTest, StaysWhereItIsWhenTheEntriesChange)
{
    Rebuild(100);
    m_List->SetPosition({0, 0.5});
    for (int entries = 100; entries < 105; ++entries)
    {
        Rebuild(entries);
        RunFrames(1);
        EXPECT_NEAR(Top(), 47.5, 0.01);
        ExpectEntries();
    }
    Rebuild(20);
    EXPECT_EQ(TextAt(299), "19");

    m_List->Setup(30); // without asking for a place
    Fill(0);
    RunFrames(1);
    EXPECT_EQ(Top(), 0);
    ExpectEntries();
}

TEST_F(DynamicScrollRectTest, FillsAViewThatGrows)
{
    Rebuild(100);
    m_List->ScrollToIndex(20);
    Rect::Of(m_List->Object()).SetSize({400, 600});
    RunFrames(2);
    EXPECT_EQ(TextAt(-149), "20");
    EXPECT_EQ(TextAt(449), "29");
}

TEST_F(DynamicScrollRectTest, GlidesOnOnlyWhereItWas)
{
    const auto fling = [] {
        Press({640, 260});
        for (float y = 280; y <= 400; y += 20)
            Drag({640, y});
        Release();
    };
    Rebuild(1000);
    fling();
    Rebuild(1001);
    const float top = Top();
    RunFrames(5);
    EXPECT_GT(Top(), top + 1);

    m_List->Setup(500);
    RunFrames(5);
    EXPECT_EQ(Top(), 0);

    fling();
    m_List->ScrollToIndex(100);
    RunFrames(5);
    EXPECT_EQ(Top(), 100);
}

TEST_F(DynamicScrollRectTest, ShortListsShowAllTheyHave)
{
    Rebuild(100);
    m_List->SetPosition({0, 0});
    for (const int entries : {5, 3, 0})
    {
        m_Fills = 0;
        Rebuild(entries);
        EXPECT_EQ(m_Fills, 1);
        EXPECT_EQ(m_First, 0);
        for (int i = 0; i < 5; ++i)
            EXPECT_EQ(TextAt(static_cast<float>(i) * 60 + 30), i < entries ? std::to_string(i) : "nothing");
    }
}

TEST_F(DynamicScrollRectTest, GamepadsGoFromEntryToEntry)
{
    Rebuild(100);
    std::string way;
    for (const auto& [key, steps] : {std::pair(Key::Down, 12), std::pair(Key::Up, 3)})
        for (int i = 0; i < steps; ++i)
        {
            PressKey(key);
            way += EventSystem::Selected()->Object().GetBelow<Label>()->Text() + " ";
        }
    EXPECT_EQ(way, "0 1 2 3 4 5 6 7 8 9 10 11 10 9 8 ");
}

TEST_F(DynamicScrollRectTest, IsReadyBeforeItIsSeen)
{
    Find<DynamicScrollRect>("Hidden")->Setup(3);
    EXPECT_EQ(Find("Hidden/Content")->Children().size(), 3u);
    EXPECT_EQ(TakeLog(LogType::Warning), std::vector<std::string>());

    Find<DynamicScrollRect>("Empty")->Setup(3);
    EXPECT_EQ(TakeLog(LogType::Warning),
              std::vector<std::string>{"[DynamicScrollRect] Empty: ScrollRect doesn't have 'content' object set"});
}
