#pragma once

#include "engine/animation/AnimatorValues.h"
#include "engine/animation/StateBehaviour.h"
#include "engine/base/Hash.h"
#include "engine/scene/Asset.h"
#include "engine/scene/Component.h"

#include <concepts>

class MemberBlend;
enum class Easing;
struct AnimatedMembers;
struct AnimatorData;
struct DataNode;

/// Names a parameter or state of an animator, by its text or by the HashText of that.
struct AnimatorName
{
    AnimatorName(int32_t hash) : Hash(hash) {}
    template <std::convertible_to<std::string_view> T> AnimatorName(const T& text) : Hash(HashText(text)), Text(text) {}

    int32_t Hash;
    std::string_view Text;
};

/// Where an animator stands. Without a state, all is 0.
struct AnimatorStatus
{
    std::string_view Name;
    int32_t Hash = 0;
    float Length = 0;         ///< of the state in seconds, at the usual speed
    float NormalisedTime = 0; ///< from 0 at the state's beginning, or that of its loop, to 1 at the end

    /// Whether it is this state.
    bool Is(const AnimatorName& state) const { return Hash == state.Hash; }
};

/// Goes through the states of its data and shows each by setting members of its object, those below and their
/// components. Scene data has it as `Animator: {data: View}`; AnimatorReader.h tells what the data may hold. Whenever
/// it is switched on it starts in the default state, with the parameters as they are.
class Animator : public Component
{
public:
    /// Lets all animators go on with game time.
    static void StepAll();

    /// How fast time runs for the animator; 0 holds it.
    float Speed = 1;

    /// Gives other data to the animator, which starts anew with it.
    void SetData(Asset<AnimatorData> data);

    /// Whether the data has such a parameter or state.
    bool HasParameter(const AnimatorName& name) const;
    bool HasState(const AnimatorName& name) const;

    /// Sets a parameter, on which the animator acts when it next goes on. A trigger is set with true, reset with false.
    void Set(const AnimatorName& parameter, float value);

    /// The value of a parameter; 1 stands for true.
    float Get(const AnimatorName& parameter);

    /// Jumps to a state at once, at a time from 0 to 1; triggers that are still set are forgotten.
    void Play(const AnimatorName& state, float normalisedTime = 0);

    /// Jumps to the default state; triggers that are still set are forgotten.
    void Restart();

    /// Whether the animator is in a state, as it is once it has data and is switched on.
    bool IsInitialised() const { return m_State != nullptr; }

    /// The state that the animator is in; during a transition the one that it leaves.
    AnimatorStatus State() const;

    /// Whether the values of a new state still blend in.
    bool IsInTransition() const { return m_Time < 0; }

    /// The behaviours of a kind on all states.
    template <class T> std::vector<Ref<T>> Behaviours()
    {
        Prepare();
        std::vector<Ref<T>> all;
        for (const auto& behaviour : m_Behaviours)
            if (const auto found = Ref<StateBehaviour>(behaviour.get()).As<T>())
                all.push_back(found);
        return all;
    }

    /// The first behaviour of a kind, or an empty reference.
    template <class T> Ref<T> Behaviour()
    {
        const auto all = Behaviours<T>();
        return all.empty() ? Ref<T>() : all.front();
    }

    DESCRIBE_AFTER(Component, Animator, m_Data)

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    /// Takes on the parameters and behaviours of the data, before their first use.
    void Prepare();

    /// Leaves the state without entering another one.
    void Stop();

    /// Takes the animator to a state without a way there.
    void Jump(const AnimatorState& state, float normalisedTime = 0);

    // These are false when a callback or handler led elsewhere: then nothing more is done in the state.
    bool Enter(const AnimatorState& state, double passed, float over, Easing ease);
    bool RunSteps(double until);

    /// Lets time pass since the last frame.
    void Step();

    /// Does what is due in the state; true when there may be more to do.
    bool GoOn();

    void Change(const std::vector<AnimatedMembers>& all, float over, Easing ease, double passed);
    void Call(const DataNode& handler);

    Asset<AnimatorData> m_Data;
    Asset<AnimatorData> m_Prepared;
    AnimatorValues m_Values;
    std::vector<std::shared_ptr<StateBehaviour>> m_Behaviours;
    std::vector<std::shared_ptr<MemberBlend>> m_Blends;

    const AnimatorState* m_State = nullptr;
    uint32_t m_Visit = 0;   ///< tells this stay in the state from all others
    double m_Time = 0;      ///< in the state; negative while its values blend in
    double m_SteppedAt = 0; ///< the game time up to which that counts
    double m_LoopStart = 0; ///< when the state's loop began
    std::size_t m_NextStep = 0;
    AnimatorStatus m_Left; ///< the state before the transition
};
