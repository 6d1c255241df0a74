#include "engine/ui/ScrollView.h"

#include "engine/ui/ControlFixture.h"

class ScrollViewTest : public ControlFixture
{
protected:
    /// A list of rows of 100 units in a view of 300.
    Ref<ScrollView> Make(int rows) const
    {
        std::string text = "- name: List\n"
                           "  rect: {anchor: centre, size: [400, 300]}\n"
                           "  components: {ScrollView: {changed: OnPosition}}\n"
                           "  children:\n"
                           "  - name: Content\n"
                           "    rect: {anchor: wide top}\n"
                           "    components: {Column: }\n"
                           "    children:\n";
        for (int i = 0; i < rows; ++i)
            text += Format("    - {{name: Row{0}, rect: {{size: [0, 100]}}, components: "
                           "{{Image: , Button: {{click: OnEvent(row {0})}}}}}}\n",
                           i);
        Load(text);
        return Find<ScrollView>("List");
    }
};

TEST_F(ScrollViewTest, FingersScrollInsteadOfClicking)
{
    const auto list = Make(7);
    EXPECT_EQ(list->Position(), glm::vec2(0, 1));
    Tap({640, 360});
    EXPECT_EQ(Notes(), "row 1");

    Press({640, 260});
    Drag({640, 360});
    EXPECT_EQ(Notes(), "0 0.75");
    RunFrames(10);
    Release();
    RunFrames(10);
    EXPECT_EQ(list->Position(), glm::vec2(0, 0.75));
    Tap({640, 360});
    EXPECT_EQ(Notes(), "row 2");
}

TEST_F(ScrollViewTest, GlidesOnAndStopsSoftlyAtTheEnds)
{
    const auto list = Make(30);
    const auto flick = [] {
        Press({640, 260});
        for (float y = 280; y <= 400; y += 20)
            Drag({640, y});
        Release();
    };
    flick();
    const float thrown = list->Position().y;
    RunFrames(10);
    EXPECT_LT(list->Position().y, thrown - 0.02);
    EXPECT_TRUE(list->IsGliding());
    Notes();
    Tap({640, 360}); // stops it
    EXPECT_FALSE(list->IsGliding());
    EXPECT_EQ(Notes().find("row"), std::string::npos);

    list->SetPosition({0, 0});
    flick();
    const auto bottom = [] { return Find<Rect>("List/Content")->Corners()[0].y; };
    EXPECT_GT(bottom(), 211);
    RunFrames(120);
    EXPECT_FLOAT_EQ(bottom(), 210);
}

TEST_F(ScrollViewTest, CodeScrolls)
{
    const auto list = Make(7);
    list->SetPosition({0, 0.5});
    list->SetPosition({0, 0.5});
    EXPECT_EQ(At("List/Content/Row3"), glm::vec2(640, 360));
    list->Reveal(*Find("List/Content/Row3"));
    EXPECT_EQ(Notes(), "0 0.5");
    list->Reveal(*Find("List/Content/Row6"));
    EXPECT_EQ(Notes(), "0 0");

    // What is left of the content stays in sight.
    for (const std::string row : {"Row0", "Row1", "Row2", "Row3", "Row4"})
        Find("List/Content/" + row)->Destroy();
    RunFrames(1);
    EXPECT_EQ(Notes(), "0 1");
    EXPECT_EQ(At("List/Content/Row5"), glm::vec2(640, 460));
    Press({640, 260});
    Drag({640, 360});
    EXPECT_EQ(Notes(), "");
}
