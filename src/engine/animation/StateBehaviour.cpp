/*
 * Keeps the behaviour classes by name: STATE_BEHAVIOUR registers them during static
 * initialisation, and Find looks them up.
 */
#include "engine/animation/StateBehaviour.h"

#include <map>

static std::map<std::string_view, BehaviourClass>& Classes()
{
    // Made on first use, so it exists whichever file registers first.
    static std::map<std::string_view, BehaviourClass> classes;
    return classes;
}

const BehaviourClass* BehaviourClass::Find(std::string_view name)
{
    const auto found = Classes().find(name);
    return found == Classes().end() ? nullptr : &found->second;
}

bool BehaviourClass::Register(BehaviourClass behaviour)
{
    // A second class of the same name is not taken, and the result is false.
    return Classes().emplace(behaviour.Description.Name, behaviour).second;
}
