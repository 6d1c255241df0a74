#pragma once

#include "engine/base/Referable.h"
#include "engine/base/TypeOf.h"

class Animator;
struct AnimatorState;

/// What an animator does beyond its data when it enters or leaves a state. The state's data names the class and sets
/// its described members; every animator has one of its own. Its file ends with STATE_BEHAVIOUR(Class).
class StateBehaviour : public Referable
{
public:
    /// When the animator enters the state.
    virtual void OnEnter(Animator&) {}

    /// When the animator leaves the state for another one, not when it is switched off.
    virtual void OnExit(Animator&) {}

    /// The state that it belongs to.
    const AnimatorState& State() const { return *m_State; }

    DESCRIBE(StateBehaviour)

private:
    friend Animator;

    const AnimatorState* m_State = nullptr;
};

/// A class of state behaviours that data can name.
struct BehaviourClass
{
    const Type& Description;
    std::shared_ptr<StateBehaviour> (*Make)();

    /// The class with this name, or null.
    static const BehaviourClass* Find(std::string_view name);

    /// Makes a class known to data.
    static bool Register(BehaviourClass behaviour);
};

/// Ends the file of a state behaviour: makes the class known to animator data.
#define STATE_BEHAVIOUR(Class)                                                                                         \
    [[maybe_unused]] static const bool IS_##Class##_KNOWN = BehaviourClass::Register(                                  \
        {TypeOf<Class>(), []() -> std::shared_ptr<StateBehaviour> { return std::make_shared<Class>(); }});
