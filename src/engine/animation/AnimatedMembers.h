#pragma once

#include "engine/base/Type.h"
#include "engine/scene/DataNode.h"

struct ComponentClass;

/// Members of an object, or of a component on it, and the values that an animation gives them.
struct AnimatedMembers
{
    /// Reads a map from paths of objects to settings of the object itself and to fields of its components. Raises
    /// ParseError when a field can't take its value.
    static std::vector<AnimatedMembers> ReadAll(const DataNode& objects);

    std::string Path;                      ///< of the object, from the animator's
    const ComponentClass* Class = nullptr; ///< null for the object itself
    const DataNode* Source = nullptr;
    std::vector<std::pair<const Field*, const DataNode*>> Values;

private:
    void Add(const Type& record, const std::string& name, const DataNode& value);
};
