#pragma once

#include "engine/scene/Asset.h"

#include <vector>

struct AnimatorData;
struct AnimatorState;
struct AnimatorTransition;

/// What the parameters of an animator are set to.
class AnimatorValues
{
public:
    /// Starts with the first values that the data gives.
    void Take(const Asset<AnimatorData>& data);

    /// The value of a parameter, by the hash of its name; null when there is none.
    float* Find(int32_t hash);

    /// The value of a parameter, by its place in the data.
    float At(std::size_t parameter) const { return m_Values[parameter]; }

    /// The first way out of a state that is open at a time in it, or null.
    const AnimatorTransition* FindWay(const AnimatorState& state, double time) const;

    /// Resets the triggers that a transition asks for.
    void Use(const AnimatorTransition& way);

    /// Resets all triggers.
    void ForgetTriggers();

private:
    Asset<AnimatorData> m_Data;
    std::vector<float> m_Values;
};
