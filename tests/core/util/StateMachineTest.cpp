#include "core/util/StateMachine.h"

#include "engine/scene/SceneFixture.h"
#include "net/protocol/MatchEnumerations.h"

class StateMachineTest : public SceneFixture
{
protected:
    /// Notes its calls, each with the state that the machine is in then.
    struct Probe : IState
    {
        Probe(StateMachineTest& test, std::string name) : Test(test), Name(std::move(name)) {}

        void OnEnter() override { Note("enters"); }
        void OnExit() override { Note("exits"); }
        void OnUpdate() override { Note("updates"); }

        void Note(std::string_view what) const
        {
            Test.m_Notes += Format("{0} {1} in {2}; ", Name, what, Test.m_Machine.CurrentState);
        }

        StateMachineTest& Test;
        std::string Name;
    };

    StateMachineTest()
    {
        m_Machine.RegisterState(MatchState::Loading, std::make_unique<Probe>(*this, "A"));
        m_Machine.RegisterState(MatchState::Warmup, std::make_unique<Probe>(*this, "B"));
        m_Machine.OnStateChanged.Add([this](MatchState state) { m_Notes += EnumName(state) + "! "; });
    }

    StateMachine<MatchState> m_Machine;
    std::string m_Notes;
};

TEST_F(StateMachineTest, OneStateEndsBeforeTheNextBegins)
{
    m_Machine.Update();
    m_Machine.SetState(MatchState::Loading);
    m_Machine.SetState(MatchState::Loading);
    m_Machine.SetState(MatchState::Warmup);
    m_Machine.Update();
    m_Machine.Reset();
    m_Machine.Update();
    EXPECT_EQ(m_Notes, "A enters in Loading; Loading! A exits in Loading; B enters in Warmup; Warmup! "
                       "B updates in Warmup; B exits in Warmup; ");
    EXPECT_FALSE(m_Machine.ContainsState(MatchState::Loading));
}

TEST_F(StateMachineTest, UnknownAndRepeatedStatesChangeNothing)
{
    m_Machine.RegisterState(MatchState::Loading, std::make_unique<Probe>(*this, "C"));
    EXPECT_EQ(TakeLog(LogType::Error).at(0),
              "StateMachine::RegisterState - state [Loading] already exists in the current registry");
    m_Machine.SetState(MatchState::Loading);
    EXPECT_THROW(m_Machine.SetState(MatchState::Mayhem), InvalidOperation);
    EXPECT_EQ(m_Notes, "A enters in Loading; Loading! ");
    EXPECT_EQ(m_Machine.CurrentState, MatchState::Loading);
}
