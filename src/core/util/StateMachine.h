#pragma once

#include "engine/base/Enumeration.h"
#include "engine/base/Log.h"

#include <map>

/// What a state machine can be in.
class IState
{
public:
    virtual ~IState() = default;

    /// When the state becomes the current one, when it ends to be, and in every frame between.
    virtual void OnEnter() {}
    virtual void OnExit() {}
    virtual void OnUpdate() {}
};

/// Owns states that are known by the members of an enumeration, and is in one of them or in None.
template <Enumeration Id> class StateMachine
{
public:
    /// A state that is left still finds its own id here, and one that is entered already does.
    Id CurrentState = Id::None;

    /// Raised when another state has been entered, with the one that is current by then.
    Event<Id> OnStateChanged;

    /// Takes a state under an id; when that has one already, it stays, and that is an error in the log.
    void RegisterState(Id id, std::unique_ptr<IState> state)
    {
        if (!m_RegisteredStates.try_emplace(id, std::move(state)).second)
            Log::Error("StateMachine::RegisterState - state [" + EnumName(id) +
                       "] already exists in the current registry");
    }

    /// Whether the id has a state.
    bool ContainsState(Id id) const { return m_RegisteredStates.contains(id); }

    /// Leaves the current state for another; raises InvalidOperation when the id has none.
    void SetState(Id id)
    {
        if (!ContainsState(id))
            throw InvalidOperation("Unsupported state of type: " + EnumName(id));
        if (id == CurrentState)
            return;
        ExitState();
        CurrentState = id;
        Current().OnEnter();
        OnStateChanged(CurrentState);
    }

    /// Leaves the current state, if there is one.
    void ExitState()
    {
        if (CurrentState == Id::None)
            return;
        Current().OnExit();
        CurrentState = Id::None;
    }

    /// Leaves the current state and forgets all.
    void Reset()
    {
        ExitState();
        m_RegisteredStates.clear();
    }

    /// Lets the current state do the work of a frame.
    void Update()
    {
        if (CurrentState != Id::None)
            Current().OnUpdate();
    }

private:
    IState& Current() const { return *m_RegisteredStates.at(CurrentState); }

    std::map<Id, std::unique_ptr<IState>> m_RegisteredStates;
};
