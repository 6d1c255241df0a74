#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneFixture.h"

class Marker : public Component
{
public:
    DESCRIBE_AFTER(Component, Marker)
};
COMPONENT(Marker)

class SceneObjectTest : public SceneFixture
{
protected:
    static std::string Names(const std::vector<Ref<SceneObject>>& objects)
    {
        std::string names;
        for (const auto& object : objects)
            names += object->Name;
        return names;
    }

    static void ExpectNear(glm::vec3 is, glm::vec3 shouldBe)
    {
        EXPECT_LT(glm::distance(is, shouldBe), 1e-4f) << is.x << " " << is.y << " " << is.z;
    }

    Ref<SceneObject> m_Root = SceneObject::Create("root");
};

TEST_F(SceneObjectTest, StaysAsItIsWhenPlacedOrTurnedByWhatIsNoNumber)
{
    m_Root->SetPosition({1, 2, 3});
    const auto rotation = m_Root->Rotation();
    m_Root->SetPosition({0, NAN, 0});
    m_Root->SetRotation({NAN, 0, 0, 0});
    m_Root->SetLocalAngles({INFINITY, 0, 0});
    m_Root->Rotate({0, 0, 0}, 90);
    EXPECT_EQ(m_Root->Position(), glm::vec3(1, 2, 3));
    EXPECT_EQ(m_Root->Rotation(), rotation);
}

TEST_F(SceneObjectTest, KeepsTheOrderOfItsChildren)
{
    for (const char* name : {"a", "b", "c"})
        SceneObject::Create(name, m_Root);
    m_Root->Find("c")->SetIndex(0);
    m_Root->Find("a")->SetIndex(99);
    EXPECT_EQ(Names(m_Root->Children()), "cba");
    EXPECT_EQ(m_Root->Find("b")->Index(), 1u);
    m_Root->Find("b")->Destroy();
    EXPECT_EQ(Names(m_Root->Children()), "ca");
    EXPECT_THROW(m_Root->SetParent(m_Root->Find("a")), InvalidOperation);
    m_Root->Find("a")->SetParent({});
    EXPECT_EQ(Names(m_Root->Children()), "c");
    EXPECT_TRUE(Scenes::Find("/a"));
}

TEST_F(SceneObjectTest, LookUpsTakeInHiddenObjectsWhenAsked)
{
    const auto shown = SceneObject::Create("shown", m_Root);
    const auto hidden = SceneObject::Create("hidden", m_Root);
    const auto first = hidden->Add<Marker>();
    const auto last = SceneObject::Create("last", shown)->Add<Marker>();
    hidden->SetIndex(0);
    hidden->SetActive(false);
    EXPECT_EQ(m_Root->GetBelow<Marker>(), last);
    EXPECT_EQ(m_Root->GetBelow<Marker>(Which::All), first);
    EXPECT_EQ(m_Root->GetAllBelow<Marker>(Which::All).size(), 2u);
    EXPECT_EQ(last->Object().GetAbove<Marker>(), last);
    EXPECT_EQ(Scenes::FindAll<Marker>(), std::vector{last});
    last->Destroy();
    EXPECT_FALSE(last);
    EXPECT_FALSE(shown->GetBelow<Marker>());
}

TEST_F(SceneObjectTest, MovesWithItsParentOrStaysInTheWorld)
{
    const auto child = SceneObject::Create("child", m_Root);
    const auto other = SceneObject::Create("other");
    m_Root->SetPosition({1, 2, 3});
    m_Root->SetLocalAngles({0, 90, 0});
    m_Root->LocalScale = {2, 2, 2};
    child->LocalPosition = {0, 0, 1};
    ExpectNear(child->Position(), {3, 2, 3});
    ExpectNear(child->Forward(), {1, 0, 0});
    ExpectNear(child->PointFromWorld(child->PointToWorld({4, 5, 6})), {4, 5, 6});

    other->SetPosition({0, 5, 0});
    other->SetLocalAngles({30, -20, 10});
    ExpectNear(other->LocalAngles(), {30, -20, 10});
    child->SetParent(other, true);
    ExpectNear(child->Position(), {3, 2, 3});
    ExpectNear(child->Forward(), {1, 0, 0});
    ExpectNear(child->Scale(), {2, 2, 2});
    child->SetParent(m_Root);
    ExpectNear(child->LocalScale, {2, 2, 2});
}

TEST_F(SceneObjectTest, EndsLaterAndHandsItsLeasesBack)
{
    const auto marker = SceneObject::Create("it", m_Root)->Add<Marker>();
    const Lease<Marker> lease = marker;
    m_Root->EndLeases();
    EXPECT_FALSE(lease);
    EXPECT_TRUE(marker);
    m_Root->DestroyAfter(0.1f);
    m_Root->SetActive(false);
    RunFrames(5);
    EXPECT_TRUE(marker);
    RunFrames(2);
    EXPECT_FALSE(marker);
}
