#include "engine/animation/Animator.h"

#include "engine/animation/AnimatorData.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneFixture.h"
#include "engine/scene/Template.h"

/// Something to animate, which notes what it is told.
class Puppet : public Component
{
public:
    float m_Alpha = 0.5f;
    glm::vec2 m_Offset{7};
    int m_Count = 0;
    std::string m_Text;
    float m_SeenAlpha = 0;
    static inline std::vector<int> s_Calls;

    void OnCall(int number) { s_Calls.push_back(number); }
    void OnAnimated() override { m_SeenAlpha = m_Alpha; }

    DESCRIBE_AFTER(Component, Puppet, m_Alpha, m_Offset, m_Count, m_Text, OnCall)
};
COMPONENT(Puppet)

/// Notes when its state is entered and left, and may do something then.
class StateWitness : public StateBehaviour
{
public:
    std::string m_Label;
    std::function<void()> m_Then;
    static inline std::string s_Notes;

    void OnEnter(Animator& animator) override { Note("+" + m_Label + std::string(animator.State().Name)); }
    void OnExit(Animator&) override { Note("-" + m_Label); }

    DESCRIBE_AFTER(StateBehaviour, StateWitness, m_Label)

private:
    void Note(const std::string& note)
    {
        s_Notes += note + " ";
        if (m_Then)
            m_Then();
    }
};
STATE_BEHAVIOUR(StateWitness)

class AnimatorTest : public SceneFixture
{
protected:
    AnimatorTest() { Frame::Add(FrameStep::Animate, Animator::StepAll); }

    /// An animator with this data, on an object that has a puppet and another one below, `View`.
    Ref<Animator> Make(std::string_view data)
    {
        static int s_Count = 0;
        const auto name = "Data" + std::to_string(++s_Count);
        Write("animators/" + name + ".yaml", data);
        Write("templates/" + name + ".yaml", SCREEN + name + "}}");
        const auto object = Resources::Load<Template>(name)->Instantiate();
        m_Puppet = object->Get<Puppet>();
        m_View = object->Find("View")->Get<Puppet>();
        return object->Get<Animator>();
    }

    Ref<Puppet> m_Puppet;
    Ref<Puppet> m_View;

private:
    inline static const std::string SCREEN = "name: Screen\n"
                                             "children: [{name: View, components: {Puppet: {}}}]\n"
                                             "components: {Puppet: {}, Animator: {data: ";
};

TEST_F(AnimatorTest, ViewsFadeInAndOut)
{
    const auto animator = Make(R"(
parameters: {Open: false}
states:
  Closed: {set: {View: {Puppet: {alpha: 0, offset: {y: -40}}}}}
  Opened: {set: {View: {Puppet: {alpha: 1, offset: {y: 0}}}}}
transitions:
- [Closed, Opened, Open, 0.25]
- [Opened, Closed, not Open, 0.25]
)");
    EXPECT_TRUE(animator->HasState("Closed") && animator->HasState(HashText("Opened")) && !animator->HasState("Open"));
    EXPECT_TRUE(animator->HasParameter(HashText("Open")) && !animator->HasParameter("Opened"));
    EXPECT_TRUE(animator->State().Is("Closed"));
    EXPECT_EQ(m_View->m_Offset, glm::vec2(7, -40)); // x isn't named

    animator->Set("Open", true);
    RunFrames(1);
    EXPECT_TRUE(animator->IsInTransition());
    EXPECT_EQ(m_View->m_Alpha, 0);
    RunFrames(1, 0.125);
    EXPECT_EQ(animator->State().Name, "Closed");
    EXPECT_EQ(m_View->m_Alpha, 0.5f);
    EXPECT_EQ(m_View->m_SeenAlpha, 0.5f);
    RunFrames(1, 0.3);
    EXPECT_FALSE(animator->IsInTransition());
    EXPECT_EQ(animator->State().Name, "Opened");
    EXPECT_EQ(m_View->m_Alpha, 1);
    EXPECT_EQ(m_View->m_Offset, glm::vec2(7, 0));

    // Opened again while it closes, it comes back from where it is.
    animator->Set("Open", false);
    RunFrames(2, 0.125);
    animator->Set("Open", true);
    RunFrames(1, 0.0625);
    const float turned = m_View->m_Alpha;
    EXPECT_GT(turned, 0);
    RunFrames(1, 0.125);
    EXPECT_FLOAT_EQ(m_View->m_Alpha, (turned + 1) / 2);
    EXPECT_EQ(animator->State().Name, "Opened");

    animator->Set("Open", false);
    animator->Play("Closed");
    EXPECT_FALSE(animator->IsInTransition());
    EXPECT_TRUE(animator->State().Is("Closed"));
    EXPECT_EQ(m_View->m_Alpha, 0);
    EXPECT_EQ(m_View->m_SeenAlpha, 0);
}

TEST_F(AnimatorTest, PagesSlideInFromOneSideAndOutToTheOther)
{
    const auto animator = Make(R"(
parameters: {In: trigger, Out: trigger}
states:
  Closed: {set: {View: {active: false}}}
  Right: {set: {View: {position: [1000]}}}
  Opened: {set: {View: {active: true, position: [0]}}}
  Left: {set: {View: {position: [-1000]}}}
transitions:
- [Closed, Right, In]
- {from: Right, to: Opened, over: 1, ease: Linear}
- [Opened, Left, Out, 1]
- [Left, Closed]
)");
    auto& view = m_View->Object();
    EXPECT_FALSE(view.IsActiveSelf());
    animator->Set("In", true);
    RunFrames(1);
    EXPECT_TRUE(animator->IsInTransition());
    RunFrames(1, 0.25);
    EXPECT_TRUE(view.IsActiveSelf());
    EXPECT_EQ(view.LocalPosition.x, 750);
    RunFrames(3, 0.25);
    EXPECT_TRUE(animator->State().Is("Opened"));
    EXPECT_EQ(view.LocalPosition.x, 0);

    animator->Set("Out", true);
    RunFrames(4, 0.25);
    EXPECT_TRUE(animator->IsInTransition());
    RunFrames(1, 0.25);
    EXPECT_TRUE(animator->State().Is("Closed"));
    EXPECT_FALSE(view.IsActiveSelf());
    EXPECT_EQ(view.LocalPosition.x, -1000);
    RunFrames(1);
    EXPECT_TRUE(animator->State().Is("Closed")); // the triggers are used up
}

TEST_F(AnimatorTest, StepsHappenOnceEachInOrderHoweverLongTheFrames)
{
    for (const double seconds : {0.01, 0.3})
    {
        const auto animator = Make(R"(
states:
  Play:
    steps:
    - {at: 0.3, call: OnCall(3)}
    - {over: 0.1, set: {.: {Puppet: {alpha: 1}}}}
    - {at: 0.1, over: 0.1, set: {.: {Puppet: {alpha: 0.25, count: 10, text: late}}}}
    - {at: 0.2, call: 'View:OnCall(2)'}
    - {at: 0.2, over: 0.2, set: {View: {scale: [3, 3, 3], Puppet: {enabled: false}}}}
  Spin: {loop: true, steps: [{over: 0.2, ease: Linear, set: {.: {rotation: {z: -360}}}}, {at: 0.1, call: OnCall(4)}]}
transitions: [[Play, Spin]]
)");
        EXPECT_FLOAT_EQ(animator->State().Length, 0.4f);
        RunFrames(static_cast<int>(std::lround(0.9 / seconds)), seconds);
        EXPECT_TRUE(animator->State().Is("Spin"));
        EXPECT_NEAR(animator->State().NormalisedTime, 0.5f, 0.06f);
        EXPECT_NEAR(m_Puppet->Object().Right().x, -1, 0.06f);
        EXPECT_EQ(m_Puppet->m_Alpha, 0.25f);
        EXPECT_EQ(m_Puppet->m_Count, 10);
        EXPECT_EQ(m_Puppet->m_Text, "late");
        EXPECT_EQ(m_View->Object().LocalScale, glm::vec3(3));
        EXPECT_FALSE(m_View->IsEnabled());
        RunFrames(1, 0.04);
        EXPECT_EQ(std::exchange(Puppet::s_Calls, {}), (std::vector{2, 3, 4, 4, 4}));
        animator->Object().Destroy();
    }
}

TEST_F(AnimatorTest, ParametersDecide)
{
    const auto animator = Make(R"(
parameters: {Fire: trigger, Fire LeftRight: false, Rounds: 3, Heat: 0.5}
states: {Idle: {}, Left: {}, Right: {}, Empty: {}, Hot: {}}
transitions:
- [any, Hot, Heat >= 1.5 and Rounds != 0]
- [Idle, Empty, Fire and Rounds = 0]
- [Idle, Left, Fire and Fire LeftRight]
- [Idle, Right, Fire and not Fire LeftRight]
- {to: Idle, when: Rounds > 100}
- {from: Right, to: Idle, at: 0.1}
- {from: Left, to: Idle, at: 0.1, when: Heat < 1}
)");
    const auto stateAfter = [&](std::initializer_list<std::pair<AnimatorName, float>> changes, double seconds) {
        for (const auto& [name, value] : changes)
            animator->Set(name, value);
        RunFrames(1, seconds);
        return std::string(animator->State().Name);
    };
    EXPECT_EQ(animator->Get("Heat"), 0.5f);
    EXPECT_EQ(stateAfter({{"Fire", true}, {"Fire", false}}, 0), "Idle");
    EXPECT_EQ(stateAfter({{"Fire", true}}, 0), "Right");
    EXPECT_EQ(stateAfter({}, 0.1), "Idle"); // by itself, after its time
    EXPECT_EQ(stateAfter({}, 0), "Idle");   // the trigger is used up
    EXPECT_EQ(stateAfter({{"Fire", true}, {HashText("Fire LeftRight"), true}}, 0), "Left");
    EXPECT_EQ(stateAfter({{"Heat", 1}}, 0.2), "Left");
    EXPECT_EQ(stateAfter({{"Heat", 0}}, 0), "Idle");
    EXPECT_EQ(stateAfter({{"Fire", true}, {"Rounds", 0}}, 0), "Empty");
    EXPECT_EQ(stateAfter({{"Heat", 1.5f}}, 0), "Empty");
    EXPECT_EQ(stateAfter({{"Rounds", 1}}, 0), "Hot");

    for (int i = 0; i < 2; ++i)
    {
        animator->Set("Cold", true);
        animator->Play("Cold");
    }
    EXPECT_EQ(TakeLog(LogType::Warning),
              (std::vector<std::string>{"'Screen' has no parameter 'Cold'", "'Screen' has no state 'Cold'"}));
}

TEST_F(AnimatorTest, BehavioursFollowTheirStates)
{
    const auto animator = Make(R"(
parameters: {Deploy: trigger, Rate: 1}
states:
  Idle: {behaviours: {StateWitness: {label: i}}}
  Deploying: {length: 1, speed: Rate, behaviours: {StateWitness: {label: d}}}
transitions: [[Idle, Deploying, Deploy], [Deploying, Idle]]
)");
    EXPECT_EQ(animator->Behaviours<StateWitness>().size(), 2u);
    EXPECT_EQ(animator->Behaviour<StateWitness>()->m_Label, "i");
    const auto deploying = animator->Behaviours<StateWitness>().back();
    EXPECT_EQ(deploying->State().Length, 1);
    deploying->m_Then = [=] { animator->Set("Rate", 0.5f); };
    animator->Set("Deploy", true);
    RunFrames(1);
    RunFrames(1, 0.3);
    EXPECT_FLOAT_EQ(animator->State().NormalisedTime, 0.15f);

    // Leaving the state may switch off the animator's own object, which leaves no further state.
    deploying->m_Then = [=] { animator->Object().SetActive(false); };
    RunFrames(6, 0.3);
    EXPECT_EQ(std::exchange(StateWitness::s_Notes, {}), "+iIdle -i +dDeploying -d ");
    EXPECT_FALSE(animator->IsInitialised());
    EXPECT_EQ(animator->State().Length, 0);

    // Other data brings other behaviours, also from within one.
    animator->Object().SetActive(true);
    const auto idle = animator->Behaviour<StateWitness>();
    idle->m_Then = [=] { animator->SetData(nullptr); };
    animator->Set("Deploy", true);
    RunFrames(1);
    EXPECT_FALSE(idle);
    EXPECT_FALSE(animator->IsInitialised());
    EXPECT_TRUE(TakeLog(LogType::Exception).empty());
}

TEST_F(AnimatorTest, StandsStillWhileOffAndStartsAnew)
{
    const auto animator = Make(R"(
parameters: {Go: trigger, Open: false}
states:
  Start: {set: {.: {Puppet: {alpha: 0}}}}
  Move: {steps: [{over: 1, ease: Linear, set: {.: {Puppet: {alpha: 1}}}}]}
  Gone: {set: {.: {active: false}}}
transitions: [[Start, Move, Go], [Start, Gone, Open, 0.25]]
)");
    animator->Play("Move", 0.25f);
    EXPECT_EQ(m_Puppet->m_Alpha, 0.25f);
    RunFrames(1, 0.25);
    animator->Speed = 0;
    RunFrames(1, 0.25);
    EXPECT_EQ(m_Puppet->m_Alpha, 0.5f);
    animator->Speed = 2;
    RunFrames(1, 0.125);
    EXPECT_EQ(m_Puppet->m_Alpha, 0.75f);

    animator->Set("Open", true);
    animator->Set("Go", true);
    animator->Object().SetActive(false);
    RunFrames(1, 0.25);
    EXPECT_EQ(m_Puppet->m_Alpha, 0.75f);
    animator->Object().SetActive(true);
    EXPECT_EQ(m_Puppet->m_Alpha, 0);
    EXPECT_EQ(animator->Get("Go"), 0); // an old trigger means nothing any more
    EXPECT_EQ(animator->Get("Open"), 1);

    // An animation may end with its own object.
    RunFrames(2, 0.1);
    EXPECT_TRUE(animator->IsRunning());
    RunFrames(2, 0.1);
    EXPECT_FALSE(animator->IsRunning());
    EXPECT_FALSE(animator->IsInitialised());
}

TEST_F(AnimatorTest, WhatIsMissingBelowIsReportedOnce)
{
    Make(R"(
states:
  Start:
    loop: true
    steps:
    - {set: {Door: {active: false}, View: {Animator: {enabled: false}, Puppet: {alpha: 1}}}}
    - {at: 0.1, call: OnNothing}
)");
    RunFrames(30);
    EXPECT_EQ(m_View->m_Alpha, 1);
    std::vector<std::string> errors;
    for (const auto& error : TakeLog(LogType::Error))
        errors.push_back(error.substr(error.find(".yaml")));
    EXPECT_EQ(errors, (std::vector<std::string>{".yaml:6: There is no object 'Door' for 'Screen'",
                                                ".yaml:6: 'View' has no Animator",
                                                ".yaml:7: Nothing here has a handler 'OnNothing'"}));
}

TEST_F(AnimatorTest, BrokenDataGivesOneErrorWithItsPlace)
{
    const std::pair<std::string_view, std::string_view> cases[] = {
        {"parameters: {Open: false}", "1: An animator needs a state"},
        {"states: {A: {}}\ntransition: []", "2: There is no 'transition' in AnimatorData"},
        {"states: {A: {}}\nparameters: {Open: maybe}", "2: 'maybe' is no number"},
        {"states: {A: {lenght: 1}}", "1: There is no 'lenght' in AnimatorState"},
        {"states: {A: {loop: true}}", "1: 'A' needs a length to loop"},
        {"states: {A: {speed: Fast}}", "1: There is no parameter 'Fast'"},
        {"states: {A: {behaviours: {Magic: {}}}}", "1: There is no behaviour 'Magic'"},
        {"states: {A: {behaviours: {StateWitness: {size: 1}}}}", "1: There is no 'size' in StateWitness"},
        {"states: {A: {set: {View: {Puppet: {alpha: high}}}}}", "1: 'high' is no number"},
        {"states: {A: {set: {View: {alpha: 1}}}}", "1: There is no 'alpha' in ObjectSettings"},
        {"states: {A: {length: 1, steps: [{at: 1.5}]}}", "1: The steps of 'A' take longer than its length"},
        {"states: {A: {steps: [{over: 1, ease: Bouncy}]}}", "1: 'Bouncy' is no Easing"},
        {"states: {A: {}}\ntransitions: [[A, B]]", "2: There is no state 'B'"},
        {"states: {A: {}, B: {}}\ntransitions:\n- [A, B, not Open]", "3: There is no parameter 'Open'"},
    };
    int count = 0;
    for (const auto& [text, error] : cases)
    {
        const auto name = "Broken" + std::to_string(++count);
        Write("animators/" + name + ".yaml", text);
        EXPECT_FALSE(Resources::Load<AnimatorData>(name)) << text;
        const auto errors = TakeLog(LogType::Error);
        ASSERT_EQ(errors.size(), 1u) << text;
        EXPECT_EQ(errors[0].substr(errors[0].find(".yaml:") + 6), error);
    }
}
