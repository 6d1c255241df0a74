#pragma once

#include "engine/animation/AnimatedMembers.h"
#include "engine/scene/Resources.h"

struct BehaviourClass;

/// How a blend goes from one value to another.
enum class Easing
{
    Linear,
    In, ///< begins slowly
    Out,
    InOut
};
ENUMERATION(Easing, Linear, In, Out, InOut)

/// A number that code sets and transitions ask for; bools and triggers are 0 or 1.
struct AnimatorParameter
{
    std::string Name;
    int32_t Hash = 0;
    float Default = 0;
    bool IsTrigger = false; ///< the transition that it causes sets it back to 0
};

/// What a transition asks of a parameter.
struct AnimatorCondition
{
    std::size_t Parameter = 0;
    bool (*Holds)(float value, float limit) = nullptr;
    float Limit = 0;
};

/// A way out of a state.
struct AnimatorTransition
{
    std::size_t To = 0;
    std::vector<AnimatorCondition> Conditions;
    float At = 0;   ///< the time in the old state from which it is open
    float Over = 0; ///< how long the new state's values blend in, before its own time begins
    Easing Ease{};
};

/// What happens at a time in a state.
struct AnimatorStep
{
    float At = 0;
    float Over = 0;
    Easing Ease = Easing::InOut;
    std::vector<AnimatedMembers> Set;
    const DataNode* Call = nullptr; ///< names a handler

    DESCRIBE(AnimatorStep, At, Over, Ease)
};

/// A state that an animator can be in.
struct AnimatorState
{
    std::string Name;
    int32_t Hash = 0;
    float Length = 0; ///< in seconds, at the usual speed
    bool Loop = false;
    std::optional<std::size_t> Speed;     ///< the parameter that scales its speed
    std::vector<AnimatedMembers> Set;     ///< what holds in the state
    std::vector<AnimatorStep> Steps;      ///< by their time
    std::vector<AnimatorTransition> Next; ///< the first open one is taken
    std::vector<std::pair<const BehaviourClass*, const DataNode*>> Behaviours;

    DESCRIBE(AnimatorState, Length, Loop)
};

/// What animators run: their states, of which the first is the default, and the ways between them.
struct AnimatorData
{
    std::vector<AnimatorParameter> Parameters;
    std::vector<AnimatorState> States;
    std::shared_ptr<const DataNode> Source; ///< holds the values

    DESCRIBE(AnimatorData)
};

template <> struct AssetKind<AnimatorData>
{
    static constexpr std::string_view FOLDER = "animators";
    static constexpr std::string_view ENDINGS[] = {".yaml"};
    static std::shared_ptr<const AnimatorData> Read(const std::filesystem::path& file);
};
