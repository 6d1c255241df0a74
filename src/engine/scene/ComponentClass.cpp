#include "engine/scene/ComponentClass.h"

#include "engine/base/StackTrace.h"

#include <unordered_map>
#include <unordered_set>

using ClassesByType = std::unordered_map<std::type_index, ComponentClass>;

static ClassesByType& Classes()
{
    static ClassesByType classes;
    return classes;
}

/// Whether values of the type hold references to scene objects, at whatever depth.
static bool HoldsReferences(const Type& type, std::unordered_set<const Type*>& seen)
{
    if (type.IsShared || !seen.insert(&type).second)
        return false;
    return type.Is == Type::Kind::Reference || (type.Element && HoldsReferences(type.Element(), seen)) ||
           std::ranges::any_of(type.Fields, [&](const Field& field) { return HoldsReferences(field.Holds(), seen); });
}

const ComponentClass* ComponentClass::Find(std::string_view name)
{
    static const auto byName = [] {
        std::unordered_map<std::string_view, const ComponentClass*> names;
        for (const auto& [type, component] : Classes())
            names.emplace(component.Description.Name, &component);
        return names;
    }();
    const auto found = byName.find(name);
    return found == byName.end() ? nullptr : found->second;
}

const ComponentClass& ComponentClass::Of(const std::type_info& type)
{
    const auto found = Classes().find(type);
    if (found == Classes().end())
        throw ArgumentError("type", Demangle(type.name()) + " is no known component: its file lacks COMPONENT(...)");
    return found->second;
}

bool ComponentClass::Register(const std::type_info& type, ComponentClass component)
{
    for (const auto& field : component.Description.Fields)
    {
        std::unordered_set<const Type*> seen;
        if (field.Holds().Assign)
            (HoldsReferences(field.Holds(), seen) ? component.References : component.Values).push_back(&field);
    }
    return Classes().emplace(type, std::move(component)).second;
}
