#include "core/util/ExtensionsColor.h"
#include "core/util/ExtensionsRect.h"
#include "core/util/ExtensionsTransform.h"
#include "core/util/LayerUtil.h"
#include "engine/scene/SceneFixture.h"

TEST(ExtensionsColorTest, HexadecimalTextRoundsDown)
{
    EXPECT_EQ(ExtensionsColor::ToHex({0, 0, 0, 1}), "#000000");
    EXPECT_EQ(ExtensionsColor::ToHex({1, 0.5f, 0, 0}), "#FF7F00");
    EXPECT_EQ(ExtensionsColor::ToHex({0.02f, 0.5f, 1, 1}), "#057FFF");
    EXPECT_EQ(ExtensionsColor::ToHex({2, -1, 1, 1}), "#FF00FF");
    EXPECT_EQ(ColorUtils::HexToColor("#FF0000", {}), (Colour{1, 0, 0, 1}));
    EXPECT_EQ(ColorUtils::HexToColor("#red", {0, 0, 1, 1}), (Colour{0, 0, 1, 1}));
}

TEST(ExtensionsColorTest, OpacityIsSetApartFromTheColour)
{
    const Colour colour{0.25f, 0.5f, 1, 0.5f};
    EXPECT_EQ(ExtensionsColor::SetRGB(colour, 0), (Colour{0, 0, 0, 0.5f}));
    EXPECT_EQ(ExtensionsColor::SetAlphaInt(colour, 128), (Colour{0.25f, 0.5f, 1, 128 / 255.0f}));
    EXPECT_EQ(ExtensionsColor::SetIntensity(colour, 2, 1), (Colour{0.5f, 1, 2, 1}));
}

TEST(ExtensionsRectTest, AreasAreChangedAndCentred)
{
    using namespace ExtensionsRect;
    Screen::Size = {100, 50};
    const Area area{{10, 20}, {30, 30}};
    EXPECT_EQ(Lerp(area, {{20, 20}, {50, 40}}, 0.5f), (Area{{15, 20}, {40, 35}}));
    EXPECT_EQ(Lerp(area, {{20, 20}, {50, 40}}, 1.5f), (Area{{20, 20}, {50, 40}}));
    EXPECT_EQ(Expand(area, 1, 2), (Area{{10, 20}, {31, 32}}));
    EXPECT_EQ(Contract(area, 1, 6).Size(), glm::vec2(18, -2));
    EXPECT_EQ(Add(area, area), (Area{{20, 40}, {60, 60}}));
    EXPECT_EQ(Center(area), (Area{{40, 20}, {60, 30}}));
    EXPECT_EQ(Center(area, 10, 4), (Area{{5, 3}, {15, 7}}));
    EXPECT_EQ(CenterHorizontally(area, 1, 10, 4), (Area{{5, 1}, {15, 5}}));
    EXPECT_EQ(CenterVertically(area, 1, 10, 4), (Area{{1, 3}, {11, 7}}));
}

TEST(ExtensionsRectTest, TouchesCountFromTheBottomOfTheScreen)
{
    Screen::Size = {100, 50};
    const Area topLeft{{0, 0}, {20, 10}};
    EXPECT_TRUE(ExtensionsRect::ContainsTouch(topLeft, {5, 45}));
    EXPECT_FALSE(ExtensionsRect::ContainsTouch(topLeft, {5, 5}));
}

class ExtensionsTransformTest : public SceneFixture
{
protected:
    Ref<SceneObject> m_Root = SceneObject::Create("root");
    Ref<SceneObject> m_Child = SceneObject::Create("child", m_Root);
    Ref<SceneObject> m_Deep = SceneObject::Create("twin", m_Child);
    Ref<SceneObject> m_Later = SceneObject::Create("twin", m_Root);
};

TEST_F(ExtensionsTransformTest, SidesAreThoseOfTheSource)
{
    using namespace ExtensionsTransform;
    struct Case
    {
        glm::vec3 Target;
        LeftRight Side;
        FrontBack Depth;
    };
    m_Root->SetPosition({5, 0, 5});
    for (const auto& [target, side, depth] : {Case{{6, 9, 7}, LeftRight::Right, FrontBack::Front},
                                              {{4, 0, 3}, LeftRight::Left, FrontBack::Back},
                                              {{5, 0, 9}, LeftRight::None, FrontBack::Front},
                                              {{9, 0, 5}, LeftRight::Right, FrontBack::None},
                                              {{5, 0, 5}, LeftRight::None, FrontBack::None}})
    {
        m_Later->SetPosition(target);
        EXPECT_EQ(GetLeftRight(*m_Root, *m_Later), side);
        EXPECT_EQ(GetFrontBack(*m_Root, *m_Later), depth);
    }
    EXPECT_EQ(GetFrontBack(*m_Root, *m_Later, {0, 0, -1}), FrontBack::Back);

    m_Root->SetLocalAngles({0, 180, 0});
    m_Later->SetPosition({6, 0, 7});
    EXPECT_EQ(GetLeftRight(*m_Root, *m_Later), LeftRight::Left);
    EXPECT_EQ(GetFrontBack(*m_Root, *m_Later), FrontBack::Back);
}

TEST_F(ExtensionsTransformTest, TreesAreSearchedInDepthFirst)
{
    using namespace ExtensionsTransform;
    EXPECT_EQ(GetChild(*m_Root, "twin"), m_Deep);
    EXPECT_FALSE(GetChild(*m_Root, "root"));
    EXPECT_EQ(GetPath(*m_Deep), "/root/child");
    EXPECT_EQ(GetPath(*m_Root), "");

    m_Root->SetPosition({1, 2, 3});
    m_Deep->LocalPosition = {4, 5, 6};
    Reparent(*m_Deep, m_Root);
    EXPECT_EQ(m_Deep->LocalPosition, glm::vec3(4, 5, 6));
    EXPECT_EQ(GetChild(*m_Root, "twin"), m_Later);
}

TEST_F(ExtensionsTransformTest, TagsAndLayersReachHiddenObjects)
{
    m_Child->SetActive(false);
    ExtensionsTransform::SetTagRecursively(*m_Root, "Avatar");
    EXPECT_EQ(m_Deep->Tag, "Avatar");

    m_Root->Layer = m_Later->Layer = LayerUtil::GetLayer(Layers::Triggers);
    LayerUtil::SetLayerRecursively(*m_Root, Layers::Ragdoll, Layers::Triggers);
    EXPECT_EQ(m_Root->Layer, 12);
    EXPECT_EQ(m_Later->Layer, 12);
    EXPECT_EQ(m_Deep->Layer, 13);
    LayerUtil::SetLayerRecursively(*m_Root, Layers::Default, Layers::None);
    EXPECT_EQ(m_Root->Layer, 0);
}

TEST(LayerUtilTest, MasksHaveABitForEachLayer)
{
    using namespace LayerUtil;
    constexpr int PLAYERS = CreateLayerMask({Layers::LocalPlayer, Layers::RemotePlayer});
    EXPECT_EQ(PLAYERS, 0x300);
    EXPECT_TRUE(IsLayerInMask(PLAYERS, Layers::RemotePlayer));
    EXPECT_TRUE(IsLayerInMask(PLAYERS, 8));
    EXPECT_FALSE(IsLayerInMask(PLAYERS, Layers::Weapons));
    EXPECT_EQ(RemoveFromLayerMask(PLAYERS, {Layers::LocalPlayer, Layers::Weapons}), 0x200);
    EXPECT_EQ(AddToLayerMask(PLAYERS, {Layers::Default}), 0x301);
    EXPECT_EQ(CreateLayerMask({Layers::None}), INT32_MIN);
    EXPECT_EQ(GetLayer(Layers::SupplyDrop), 21);
    EXPECT_EQ(GetLayer(Layers::IgnoreHighlight), 30);
}
