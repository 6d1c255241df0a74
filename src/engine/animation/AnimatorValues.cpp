/*
 * Holds a number for each parameter, at the same place as in the data, so that conditions find it
 * by place and callers by hash.
 */
#include "engine/animation/AnimatorValues.h"

#include "engine/animation/AnimatorData.h"

void AnimatorValues::Take(const Asset<AnimatorData>& data)
{
    m_Data = data;
    // Without data the list stays empty, so the loops over it never touch the missing data.
    m_Values.clear();
    if (m_Data)
        for (const auto& parameter : m_Data->Parameters)
            m_Values.push_back(parameter.Default);
}

float* AnimatorValues::Find(int32_t hash)
{
    for (std::size_t i = 0; i < m_Values.size(); ++i)
        if (m_Data->Parameters[i].Hash == hash)
            return &m_Values[i];
    return nullptr;
}

const AnimatorTransition* AnimatorValues::FindWay(const AnimatorState& state, double time) const
{
    const auto holds = [&](const AnimatorCondition& condition) {
        return condition.Holds(m_Values[condition.Parameter], condition.Limit);
    };
    // The first in the list wins. A way without conditions depends on the time alone.
    for (const auto& way : state.Next)
        if (time >= way.At && std::ranges::all_of(way.Conditions, holds))
            return &way;
    return nullptr;
}

void AnimatorValues::Use(const AnimatorTransition& way)
{
    // Triggers that the way doesn't ask for stay set, and so do parameters that are no triggers.
    for (const auto& condition : way.Conditions)
        if (m_Data->Parameters[condition.Parameter].IsTrigger)
            m_Values[condition.Parameter] = 0;
}

void AnimatorValues::ForgetTriggers()
{
    for (std::size_t i = 0; i < m_Values.size(); ++i)
        if (m_Data->Parameters[i].IsTrigger)
            m_Values[i] = 0;
}
