#include "engine/ui/Layout.h"

#include "engine/animation/Animator.h"
#include "engine/base/Format.h"
#include "engine/render/Screen.h"
#include "engine/scene/SceneFixture.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Rect.h"

#include <sanitizer/allocator_interface.h>

/// Places widgets on a canvas that the test writes.
class LayoutTest : public SceneFixture
{
protected:
    void Load(const std::string& children) const
    {
        Write("scenes/Test.yaml", "name: Canvas\ncomponents: {Canvas: }\nchildren:\n" + children);
        Scenes::Load("Test");
        RunFrames(1);
    }

    static Rect& Find(const std::string& path) { return *Scenes::Find("/Canvas/" + path)->Get<Rect>(); }

    /// The area on the screen as left, bottom, width and height in pixels.
    static std::string AreaOf(const std::string& path)
    {
        const auto corners = Find(path).Corners();
        const auto size = corners[2] - corners[0];
        return Format("{0} {1} {2} {3}", corners[0].x, corners[0].y, size.x, size.y);
    }
};

TEST_F(LayoutTest, WhatChangesNoPlaceLeavesTheLayoutAsItIs)
{
    Load("- {name: Box, rect: {anchor: centre, position: [3, 4], size: [200, 100]}}\n");
    auto& box = Find("Box");
    box.Size();
    const auto bullet = SceneObject::Create("Bullet");
    const auto version = Layout::Version();
    box.SetPosition({3, 4});
    box.SetSize({200, 100});
    bullet->SetParent(SceneObject::Create("Pool"));
    box.SetPosition({3, 5}); // which concerns nobody else
    box.SetSize({200, 120});
    EXPECT_EQ(AreaOf("Box"), "543 305 200 120");
    box.SetPosition({3, 4});
    EXPECT_EQ(Layout::Version(), version);

    box.Object().LocalPosition.x += 5;
    box.SetPosition({3, 4});
    EXPECT_EQ(box.Position(), glm::vec2(3, 4));
    box.Object().SetParent({});
    EXPECT_NE(Layout::Version(), version);
}

TEST_F(LayoutTest, AnchorsPlaceWithinTheOuterRectangle)
{
    Load("- {name: Fill, rect: {}}\n"
         "- {name: Centre, rect: {anchor: centre, size: [200, 100]}}\n"
         "- {name: Corner, rect: {anchor: right top, position: [-20, -10], size: [200, 100]}}\n"
         "- {name: Bar, rect: {anchor: wide bottom, size: [-40, 60]}}\n"
         "- {name: Half, rect: {anchor: {min: [0, 0], max: [0.5, 1]}}}\n"
         "- name: Plain\n"
         "  children: [{name: Inner, rect: {anchor: left, pivot: [0.5, 0.5], size: [100, 100]}}]\n");
    EXPECT_EQ(AreaOf("Fill"), "0 0 1280 720");
    EXPECT_EQ(AreaOf("Centre"), "540 310 200 100");
    EXPECT_EQ(AreaOf("Corner"), "1060 610 200 100");
    EXPECT_EQ(AreaOf("Bar"), "20 0 1240 60");
    EXPECT_EQ(AreaOf("Half"), "0 0 640 720");
    EXPECT_EQ(AreaOf("Plain/Inner"), "-50 310 100 100");

    Screen::Size = {2400, 1080}; // 1.5 pixels a unit
    EXPECT_EQ(AreaOf("Corner"), "2070 915 300 150");
    Screen::Size = {1024, 768};
    EXPECT_EQ(AreaOf("Bar"), "16 0 992 48");
}

TEST_F(LayoutTest, RowsAndColumnsShareTheirSpace)
{
    Load("- name: Column\n"
         "  rect: {anchor: left top, size: [300, 400]}\n"
         "  components: {Column: {margins: [10, 20, 30, 40], spacing: 5}}\n"
         "  children:\n"
         "  - {name: Wide, rect: {size: [0, 50]}}\n"
         "  - {name: Hidden, active: false, rect: {size: [0, 50]}}\n"
         "  - {name: Right, rect: {anchor: right, size: [100, 50]}}\n"
         "  - {name: Free, rect: {anchor: right top, isFree: true, size: [10, 10]}}\n"
         "  - name: Row\n"
         "    rect: {grow: 1}\n"
         "    components: {Row: {spacing: 5}}\n"
         "    children:\n"
         "    - {name: One, rect: {grow: 1}}\n"
         "    - {name: Fixed, rect: {size: [40, 20], anchor: bottom}}\n"
         "    - {name: Two, rect: {grow: 2}}\n");
    EXPECT_EQ(AreaOf("Column/Wide"), "10 650 260 50");
    EXPECT_EQ(AreaOf("Column/Right"), "170 595 100 50");
    EXPECT_EQ(AreaOf("Column/Free"), "290 710 10 10");
    EXPECT_EQ(AreaOf("Column/Row"), "10 360 260 230");
    EXPECT_EQ(AreaOf("Column/Row/One"), "10 360 70 230");
    EXPECT_EQ(AreaOf("Column/Row/Fixed"), "85 360 40 20");
    EXPECT_EQ(Find("Column/Right").Position(), glm::vec2(270, -100));

    Scenes::Find("/Canvas/Column/Hidden")->SetActive(true);
    EXPECT_EQ(AreaOf("Column/Right"), "170 540 100 50");
    Find("Column/Hidden").Object().Destroy();
    Find("Column/Right").Object().SetIndex(0);
    EXPECT_EQ(AreaOf("Column/Right"), "170 650 100 50");
}

TEST_F(LayoutTest, GroupsAreAsLargeAsTheirContent)
{
    Load("- name: List\n"
         "  rect: {anchor: left top}\n"
         "  components: {Column: {margins: [10, 10, 10, 10], spacing: 10}}\n"
         "  children:\n"
         "  - {name: Title, rect: {size: [240, 30]}}\n"
         "  - name: Grid\n"
         "    components: {Grid: {cell: [50, 40], columns: 3, spacing: 10}}\n"
         "    rect: {anchor: left}\n"
         "    children: [{name: A, rect: }, {name: B, rect: }, {name: C, rect: }, {name: D, rect: }]\n"
         "- name: Narrow\n"
         "  rect: {anchor: bottom, size: [120, 0]}\n"
         "  components: {Grid: {cell: [0, 40], columns: 2, spacing: 20}}\n"
         "  children: [{name: A, rect: }, {name: B, rect: }, {name: C, rect: }]\n");
    EXPECT_EQ(AreaOf("List"), "0 570 260 150");
    EXPECT_EQ(AreaOf("List/Grid"), "10 580 170 90");
    EXPECT_EQ(AreaOf("List/Grid/D"), "10 580 50 40");
    EXPECT_EQ(AreaOf("Narrow"), "580 0 120 100");
    EXPECT_EQ(AreaOf("Narrow/B"), "650 60 50 40");
}

TEST_F(LayoutTest, ATextIsSetOnceHoweverOftenItsPlaceIsFound)
{
    Load("- name: List\n"
         "  rect: {anchor: wide top}\n"
         "  components: {Column: }\n"
         "  children:\n"
         "  - name: Line\n"
         "    components: {Row: {spacing: 12}}\n"
         "    children:\n"
         "    - {name: Face, rect: {size: [44.3, 44]}}\n"
         "    - {name: Text, rect: {grow: 1}, components: {Label: }}\n");
    Find("List/Line/Text").Object().Get<Label>()->SetText(std::string(20'000, 'x'));
    static std::size_t s_Taken = 0; // bytes; a text that is set needs some for each letter
    __sanitizer_install_malloc_and_free_hooks([](const volatile void*, std::size_t size) { s_Taken += size; },
                                              [](const volatile void*) {});
    const auto costOf = [](int passes) {
        const auto start = s_Taken;
        for (; passes > 0; --passes)
        {
            Layout::Invalidate();
            Find("List/Line/Text").Size();
        }
        return s_Taken - start;
    };
    const auto first = costOf(1);
    EXPECT_LT(costOf(20), first);
}

TEST_F(LayoutTest, CodeMovesWidgetsInTheirOwnUnitsOrOnTheScreen)
{
    Load("- {name: Marker, rect: {anchor: bottom left, size: [40, 40]}}\n");
    auto& marker = Find("Marker");
    marker.SetPosition({100, 50});
    EXPECT_EQ(AreaOf("Marker"), "100 50 40 40");

    marker.Object().SetPosition({300, 200, 0});
    marker.SetSize({60, 60});
    EXPECT_EQ(AreaOf("Marker"), "300 200 60 60");
    EXPECT_EQ(marker.Position(), glm::vec2(300, 200));

    marker.SetPivot({0.5, 0.5});
    marker.Object().Rotate({0, 0, 1}, 90);
    EXPECT_TRUE(marker.Contains({329, 229}));
    EXPECT_FALSE(marker.Contains({331, 200}));
}

TEST_F(LayoutTest, AnimationsMoveAndFadeWidgets)
{
    Write("animators/View.yaml", "parameters: {Open: false}\n"
                                 "states:\n"
                                 "  Closed: {set: {.: {CanvasGroup: {alpha: 0}, Rect: {position: [0, -40]}}}}\n"
                                 "  Opened: {set: {.: {CanvasGroup: {alpha: 1}, Rect: {position: [0, 0]}}}}\n"
                                 "transitions: [[Closed, Opened, Open, 0.5]]\n");
    Frame::Add(FrameStep::Animate, Animator::StepAll);
    Load("- name: View\n"
         "  rect: {anchor: bottom left, size: [100, 100]}\n"
         "  components: {CanvasGroup: , Animator: {data: View}}\n");
    auto& view = Find("View").Object();
    EXPECT_EQ(AreaOf("View"), "0 -40 100 100");

    view.Get<Animator>()->Set("Open", true);
    RunFrames(2, 0.25);
    EXPECT_NEAR(view.Get<CanvasGroup>()->Alpha(), 0.5, 0.01);
    EXPECT_NEAR(Find("View").Corners()[0].y, -20, 0.5);
    RunFrames(2, 0.25);
    EXPECT_EQ(AreaOf("View"), "0 0 100 100");
}
