#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneFixture.h"

static std::vector<std::string> s_Calls;

/// Notes every callback, and may do something in one of them.
class Witness : public Component
{
public:
    std::string Label;
    std::string When;
    std::function<void()> Then;

    DESCRIBE_AFTER(Component, Witness, Label)

protected:
    void Note(const std::string& call)
    {
        s_Calls.push_back(Label + "." + call);
        if (call == When && Then)
            std::exchange(Then, nullptr)();
    }

private:
    void OnCreate() override { Note("create"); }
    void OnEnable() override { Note("enable"); }
    void OnStart() override { Note("start"); }
    void OnUpdate() override { Note("update"); }
    void OnLateUpdate() override { Note("late"); }
    void OnDisable() override { Note("disable"); }
    void OnDestroy() override { Note("destroy"); }
};
COMPONENT(Witness)

/// One that comes before the others in each pass.
class EarlyWitness : public Witness
{
public:
    static constexpr int ORDER = -1;

    DESCRIBE_AFTER(Witness, EarlyWitness)
};
COMPONENT(EarlyWitness)

class CallbackTest : public SceneFixture
{
protected:
    template <class T = Witness> static Ref<T> Make(const std::string& label, Ref<SceneObject> parent = {})
    {
        const auto object = SceneObject::Create(label, parent);
        object->SetActive(false);
        const auto witness = object->Add<T>();
        witness->Label = label;
        return witness;
    }

    static void ExpectCalls(const std::vector<std::string>& calls) { EXPECT_EQ(std::exchange(s_Calls, {}), calls); }
};

TEST_F(CallbackTest, FollowTheActivityOfTheHierarchy)
{
    const auto outer = Make("outer");
    const auto inner = Make("inner", &outer->Object());
    inner->Object().SetActive(true);
    ExpectCalls({});
    outer->Object().SetActive(true);
    ExpectCalls({"outer.create", "outer.enable", "inner.create", "inner.enable"});
    RunFrames(1);
    ExpectCalls({"outer.start", "inner.start", "outer.update", "inner.update", "outer.late", "inner.late"});

    inner->SetEnabled(false);
    outer->Object().SetActive(false);
    outer->Object().SetActive(true);
    ExpectCalls({"inner.disable", "outer.disable", "outer.enable"});
    outer->Object().Destroy();
    ExpectCalls({"outer.disable", "outer.destroy", "inner.destroy"});
    EXPECT_FALSE(outer);
    EXPECT_FALSE(inner);
    RunFrames(1);
    ExpectCalls({});
}

TEST_F(CallbackTest, PassesCallWhatRanWhenTheyBegan)
{
    const auto first = Make("first");
    const auto last = Make("last");
    first->Object().SetActive(true);
    last->Object().SetActive(true);
    RunFrames(1);
    s_Calls.clear();

    // One made during a pass starts before the next pass, one switched off is skipped at once, also when it comes back.
    Ref<Witness> made;
    first->When = "update";
    first->Then = [&] {
        made = Make<EarlyWitness>("made");
        made->Object().SetActive(true);
        last->SetEnabled(false);
        last->SetEnabled(true);
    };
    RunFrames(1);
    ExpectCalls({"first.update", "made.create", "made.enable", "last.disable", "last.enable", "made.start", "made.late",
                 "first.late", "last.late"});
    RunFrames(1);
    ExpectCalls({"made.update", "first.update", "last.update", "made.late", "first.late", "last.late"});
}

TEST_F(CallbackTest, ObjectsMayEndInTheirOwnCallbacks)
{
    for (const std::string when : {"create", "enable", "start", "update", "disable", "destroy"})
    {
        const auto witness = Make("it");
        Make("below", &witness->Object())->Object().SetActive(true);
        witness->When = when;
        witness->Then = [=] { witness->Object().Destroy(); };
        witness->Object().SetActive(true);
        RunFrames(1);
        if (witness)
            witness->Object().Destroy();
        EXPECT_FALSE(witness) << when;
        EXPECT_EQ(std::ranges::count(s_Calls, "it.destroy"), 1) << when;
        EXPECT_EQ(std::ranges::count(s_Calls, "below.create"), std::ranges::count(s_Calls, "below.destroy")) << when;
        s_Calls.clear();
    }
    EXPECT_TRUE(TakeLog(LogType::Exception).empty());
}

TEST_F(CallbackTest, NothingBeginsOnAComponentThatWasRemoved)
{
    const auto first = Make("first");
    const auto last = first->Object().Add<EarlyWitness>();
    last->Label = "last";
    first->When = "create";
    first->Then = [=] { last->Destroy(); };
    first->Object().SetActive(true);
    ExpectCalls({"first.create", "first.enable"});

    first->When = "disable";
    first->Then = [=] {
        first->SetEnabled(true);
        first->StartTask([]() -> Task { co_return; }());
    };
    first->Destroy();
    RunFrames(1);
    ExpectCalls({"first.disable", "first.destroy"});
    EXPECT_EQ(TakeLog(LogType::Exception).size(), 1u) << "the task was refused";
}

TEST_F(CallbackTest, WhatLeavesADyingTreeInTimeLivesOnAndWhatHasEndedStays)
{
    const auto top = SceneObject::Create("top");
    const auto ended = Make("ended", top);
    const auto saver = Make("saver", top);
    const auto saved = Make("saved", top);
    for (const auto& each : {ended, saver, saved})
        each->Object().SetActive(true);
    saver->When = "destroy";
    saver->Then = [=] {
        ended->Object().SetParent({});
        saved->Object().SetParent({});
    };
    top->Destroy();
    EXPECT_FALSE(ended);
    ASSERT_TRUE(saved);
    s_Calls.clear();
    RunFrames(1);
    ExpectCalls({"saved.start", "saved.update", "saved.late"});
}

TEST_F(CallbackTest, AnErrorEndsOnlyItsCallback)
{
    const auto first = Make("first");
    const auto last = Make("last");
    first->Object().SetActive(true);
    last->Object().SetActive(true);
    first->When = "update";
    first->Then = [] { Ref<SceneObject>()->SetActive(true); };
    RunFrames(1);
    ExpectCalls({"first.create", "first.enable", "last.create", "last.enable", "first.start", "last.start",
                 "first.update", "last.update", "first.late", "last.late"});
    EXPECT_EQ(TakeLog(LogType::Exception),
              std::vector<std::string>{"EmptyReference: An empty reference to SceneObject was used"});
}
