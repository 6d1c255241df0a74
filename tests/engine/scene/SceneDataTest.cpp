#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneFixture.h"
#include "engine/scene/Template.h"

enum class Flavour
{
    Sweet,
    Sour = 4
};
ENUMERATION(Flavour, Sweet, Sour)

struct Portion
{
    std::string Label;
    std::optional<int> Count;
    Ref<SceneObject> Plate;

    DESCRIBE(Portion, Label, Count, Plate)
};

/// Has one field of each kind that data can set.
class Kitchen : public Component
{
public:
    int8_t m_Small = 1;
    float m_Ratio = 0.5f;
    Flavour m_Flavour = Flavour::Sweet;
    glm::vec3 m_Size{0};
    std::vector<Portion> m_Portions;
    std::map<Flavour, std::string> m_Names;
    Ref<SceneObject> m_Door;
    Ref<Kitchen> m_Neighbour;
    Asset<std::string> m_Recipe;
    Event<int> m_Ordered;
    std::vector<int> m_Heard;

    void OnOrder(int number) { m_Heard.push_back(number); }
    void OnRing() { m_Heard.push_back(-1); }

    DESCRIBE_AFTER(Component, Kitchen, m_Small, m_Ratio, m_Flavour, m_Size, m_Portions, m_Names, m_Door, m_Neighbour,
                   m_Recipe, m_Ordered, OnOrder, OnRing)
};
COMPONENT(Kitchen)

class SceneDataTest : public SceneFixture
{
protected:
    static Ref<Kitchen> At(std::string_view path) { return Scenes::Find(path)->Get<Kitchen>(); }

    /// The error that a scene with this text gives.
    std::string ErrorOf(std::string_view text) const
    {
        Write("scenes/Broken.yaml", text);
        try
        {
            Scenes::Load("Broken");
        }
        catch (const ParseError& error)
        {
            const std::string reason = error.what();
            return reason.substr(reason.find("Broken"));
        }
        return "none";
    }
};

TEST_F(SceneDataTest, SetsFieldsReferencesAndAnswers)
{
    Write("texts/soup.txt", "boil");
    Write("scenes/House.yaml", R"(
- name: House
  position: [1, 2]
  components: {Kitchen: {small: -7}}
  children:
  - name: Inner
    layer: 8
    active: false
    rotation: {y: 90}
    components:
      Kitchen:
        ratio: 2.5
        m_Flavour: Sour
        m_Size: {z: 3}
        m_Portions: [{Label: a b, Count: 3, Plate: Door}, {Count: none}]
        m_Names: {Sour: lemon}
        m_Door: /Garden/Door
        m_Neighbour: /House
        m_Recipe: soup
        m_Ordered: [OnOrder, '/House:OnOrder', OnRing, OnOrder(12)]
    children: [{name: Door}]
- {name: Garden, children: [{name: Door}]}
)");
    Scenes::Load("House");
    EXPECT_FALSE(Scenes::Find("/House"));
    RunFrames(1);

    EXPECT_EQ(At("House")->m_Small, -7);
    const auto inner = At("/House/Inner");
    EXPECT_EQ(inner->m_Ratio, 2.5f);
    EXPECT_EQ(inner->m_Flavour, Flavour::Sour);
    EXPECT_EQ(inner->m_Size, glm::vec3(0, 0, 3));
    EXPECT_EQ(inner->m_Portions.at(0).Label, "a b");
    EXPECT_EQ(inner->m_Portions.at(0).Count, 3);
    EXPECT_EQ(inner->m_Portions.at(0).Plate, Scenes::Find("House/Inner/Door"));
    EXPECT_EQ(inner->m_Portions.at(1).Count, std::nullopt);
    EXPECT_EQ(inner->m_Names.at(Flavour::Sour), "lemon");
    EXPECT_EQ(inner->m_Door, Scenes::Find("Garden/Door"));
    EXPECT_EQ(inner->m_Neighbour, At("House"));
    EXPECT_EQ(*inner->m_Recipe, "boil");
    EXPECT_EQ(inner->Object().Layer, 8);
    EXPECT_FALSE(inner->Object().IsActiveInHierarchy());
    EXPECT_NEAR(inner->Object().Forward().x, 1, 1e-6);
    EXPECT_EQ(inner->Object().Position(), glm::vec3(1, 2, 0));

    inner->m_Ordered(5);
    EXPECT_EQ(inner->m_Heard, (std::vector{5, -1, 12}));
    EXPECT_EQ(At("House")->m_Heard, std::vector{5});

    At("House")->Destroy(); // a copy does without its answer
    const auto copy = inner->Object().Copy()->Get<Kitchen>();
    copy->m_Ordered(6);
    EXPECT_EQ(copy->m_Heard, (std::vector{6, -1, 12}));
}

TEST_F(SceneDataTest, TemplatesAreCopiedAndChanged)
{
    Write("templates/Stall.yaml", R"(
name: Stall
components: {Kitchen: {m_Small: 3, m_Door: Door, m_Neighbour: Shed, m_Ordered: OnOrder}}
children: [{name: Door, tag: wood, children: [name: Lock]}, {name: Shed, components: {Kitchen: {ratio: 4}}}]
)");
    Write("scenes/Market.yaml", R"(
- {name: First, template: Stall, components: {Kitchen: {ratio: 9}}}
- name: Second
  template: Stall
  components: {Kitchen: {m_Neighbour: none, m_Ordered: OnRing}}
  children: [{name: Door, tag: iron}, {name: Door/Lock, tag: brass}, {name: Roof}]
)");
    Scenes::Load("Market");
    RunFrames(1);
    const auto first = At("First");
    const auto second = At("Second");
    EXPECT_EQ(first->m_Small, 3);
    EXPECT_EQ(first->m_Ratio, 9);
    EXPECT_EQ(first->m_Neighbour->Object().Parent(), Scenes::Find("First"));
    EXPECT_EQ(first->m_Door->Tag, "wood");
    EXPECT_EQ(second->m_Door->Tag, "iron");
    EXPECT_EQ(second->m_Door->Find("Lock")->Tag, "brass");
    EXPECT_FALSE(second->m_Neighbour);
    EXPECT_EQ(second->Object().Children().size(), 3u);
    first->m_Ordered(1);
    second->m_Ordered(1);
    EXPECT_EQ(first->m_Heard, std::vector{1});
    EXPECT_EQ(second->m_Heard, std::vector{-1});

    // A copy of a living object takes over its described values, and points to the world outside as the original does.
    first->m_Neighbour = second;
    const auto copy = first->Object().Copy(&first->Object(), [](SceneObject& made) { made.Name = "Third"; });
    EXPECT_EQ(copy->Get<Kitchen>()->m_Neighbour, second);
    EXPECT_EQ(copy->Get<Kitchen>()->m_Door->Parent(), copy);
    EXPECT_TRUE(copy->IsActiveInHierarchy());
    copy->Get<Kitchen>()->m_Ordered(2);
    EXPECT_EQ(copy->Get<Kitchen>()->m_Heard, std::vector{2});
    EXPECT_EQ(first->m_Heard, std::vector{1});
}

TEST_F(SceneDataTest, FurtherTemplatesAddToTheFirstAndGiveWayToTheObjectItself)
{
    Write("templates/Stall.yaml",
          "{name: Stall, components: {Kitchen: {m_Small: 3, ratio: 4}}, children: [name: Door]}");
    Write("templates/Sour.yaml", "{name: Sour, components: {Kitchen: {m_Small: 5, m_Flavour: Sour, m_Door: Sign}}, "
                                 "children: [{name: Door, tag: iron}, name: Sign]}");
    Write("scenes/Market.yaml", "- {template: [Stall, Sour], components: {Kitchen: {m_Small: 6}}}");
    Scenes::Load("Market");
    RunFrames(1);
    const auto stall = At("Stall");
    EXPECT_EQ(stall->m_Small, 6);
    EXPECT_EQ(stall->m_Ratio, 4);
    EXPECT_EQ(stall->m_Flavour, Flavour::Sour);
    EXPECT_EQ(stall->m_Door, Scenes::Find("Stall/Sign"));
    EXPECT_EQ(Scenes::Find("Stall/Door")->Tag, "iron");
    EXPECT_EQ(stall->Object().Children().size(), 2u);
}

TEST_F(SceneDataTest, BrokenDataGivesOneErrorWithItsPlace)
{
    const std::pair<std::string_view, std::string_view> cases[] = {
        {"- {name: A\n", "Broken.yaml:2: end of map flow not found"},
        {"- tag: x", "Broken.yaml:1: An object needs a name"},
        {"- plain", "Broken.yaml:1: This should be a map"},
        {"- name: A\n  colour: red", "Broken.yaml:2: There is no 'colour' in ObjectSettings"},
        {"- name: A\n  name: B", "Broken.yaml:2: 'name' stands here twice"},
        {"- &a\n  name: A\n  children: [*a]", "Broken.yaml:1: This lies too deep, or within itself"},
        {"- {name: A, template: Nowhere}", "Broken.yaml:1: There is no template 'Nowhere'"},
        {"- {template: []}", "Broken.yaml:1: An object needs a name"},
        {"- {name: A, children: [name: B/C]}", "Broken.yaml:1: No template has brought 'B/C'"},
        {"- name: A\n  components: {Cellar: {}}", "Broken.yaml:2: There is no component 'Cellar'"},
        {"- {name: A, components: {Kitchen: {m_Oven: 1}}}", "Broken.yaml:1: There is no 'm_Oven' in Kitchen"},
        {"- {name: A, components: {Kitchen: {m_Small: 200}}}",
         "Broken.yaml:1: 200 is too large or small for a signed char"},
        {"- {name: A, components: {Kitchen: {m_Ratio: fast}}}", "Broken.yaml:1: 'fast' is no number"},
        {"- {name: A, components: {Kitchen: {m_Flavour: Salt}}}", "Broken.yaml:1: 'Salt' is no Flavour"},
        {"- {name: A, components: {Kitchen: {m_Door: B/C}}}", "Broken.yaml:1: There is no object 'B/C' for 'A'"},
        {"- {name: A, components: {Kitchen: {m_Neighbour: /B}}}\n- name: B", "Broken.yaml:1: '/B' has no Kitchen"},
        {"- {name: A, components: {Kitchen: {m_Recipe: cake}}}", "Broken.yaml:1: There is no text 'cake'"},
        {"- {name: A, components: {Kitchen: {m_Ordered: OnFire}}}",
         "Broken.yaml:1: Nothing here has a handler 'OnFire'"},
        {"- {name: A, components: {Kitchen: {m_Ordered: OnOrder(x)}}}", "Broken.yaml:1: 'x' is no whole number"},
        {"- {name: A, components: {Kitchen: {m_Ordered: OnRing(1)}}}", "Broken.yaml:1: 'OnRing' doesn't take '(1)'"},
        {"- {name: A, components: [Kitchen]}", "Broken.yaml:1: This should be a map"},
        {"- {name: A, components: {Kitchen: 3}}", "Broken.yaml:1: This should be a map"},
        {"- {name: A, children: {name: B}}", "Broken.yaml:1: This should be a list"},
    };
    for (const auto& [text, error] : cases)
        EXPECT_EQ(ErrorOf(text), error) << text;
    EXPECT_THROW(Scenes::Load("Missing"), ParseError);
    EXPECT_THROW(Scenes::LoadInBackground("Missing"), ParseError);
    RunFrames(1);
    EXPECT_TRUE(TakeLog(LogType::Exception).empty());
}
