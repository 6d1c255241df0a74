#include "combat/props/PropManager.h"

#include "combat/CombatFixture.h"
#include "core/states/MapConfiguration.h"
#include "engine/scene/ComponentClass.h"

/// A prop with nothing of its own.
class ProbeProp : public PropBase
{
public:
    std::string_view PropId() const override { return "hit_target"; }
    bool IsStaged() const override { return true; }

    DESCRIBE_AFTER(PropBase, ProbeProp)
};
COMPONENT(ProbeProp)

using PropManagerTest = CombatFixture;

TEST_F(PropManagerTest, TheMapsPropsAreKnownByTheirPlacesAndComeBackWithEachReset)
{
    static constexpr int32_t ID = -1962794211;
    const auto map = SceneObject::Create("Map");
    const auto prop = SceneObject::Create("Shown", map)->Add<ProbeProp>();
    prop->Object().LocalPosition = {1.02f, 2, 3};
    SceneObject::Create("Hidden", map)->Add<ProbeProp>()->Object().SetActive(false);
    auto& props = m_Match->PropManager();
    const auto configuration = map->Add<MapConfiguration>();
    props.ResetMapProps(*configuration);
    EXPECT_EQ(props.TryGetProp<ProbeProp>(ID), prop);

    props.OnPropDamaged(ID, 40);
    props.OnPropDamaged(5, 40);
    EXPECT_EQ(prop->Health, 110);
    props.OnPropsRemoved({ID});
    EXPECT_FALSE(prop->IsRunning());

    props.ResetMapProps(*configuration);
    EXPECT_TRUE(prop->IsRunning());
    EXPECT_EQ(prop->Health, 150);
    EXPECT_EQ(props.GetPropsType("hit_target").size(), 1);
}

TEST_F(PropManagerTest, TheRoomsPropsGoBackToTheirPoolAndLeaveNoTrace)
{
    UseOnlyPool("Probe", "ProbeProp: {}");
    GameDataManager::Props.At("hit_target")->Prefab = "Probe";
    int changes = 0;
    PropManager::OnStagedPropsChanged.Add([&] { ++changes; });
    auto& props = m_Match->PropManager();
    for (const int32_t id : {1, 2, 2})
        props.OnPropEmitted(id, "hit_target", {}, {});
    EXPECT_EQ(TakeLog(LogType::Error), Texts{"Tried to register a prop with a duplicated id 2"});

    props.OnPropsRemoved({1, 1});
    EXPECT_EQ(TakeLog(LogType::Warning), Texts{"Prop id 1 not found while trying to remove it."});
    EXPECT_EQ(props.GetProps<ProbeProp>().size(), 1);
    EXPECT_EQ(changes, 4);
    props.DisposeDynamicProps();
    EXPECT_EQ(Out("Probe"), 0);
}
