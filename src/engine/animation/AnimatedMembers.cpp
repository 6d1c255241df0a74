#include "engine/animation/AnimatedMembers.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/DataReader.h"
#include "engine/scene/ObjectSettings.h"

std::vector<AnimatedMembers> AnimatedMembers::ReadAll(const DataNode& objects)
{
    std::vector<AnimatedMembers> all;
    for (std::size_t i = 0; i < objects.Items.size(); ++i)
    {
        const auto& object = objects.Items[i];
        object.Expect(DataNode::Kind::Map);
        AnimatedMembers settings{objects.Keys[i], nullptr, &object};
        for (std::size_t k = 0; k < object.Items.size(); ++k)
        {
            const auto& value = object.Items[k];
            const auto* component = ComponentClass::Find(object.Keys[k]);
            if (!component)
            {
                settings.Add(TypeOf<ObjectSettings>(), object.Keys[k], value);
                continue;
            }
            value.Expect(DataNode::Kind::Map);
            auto& members = all.emplace_back(AnimatedMembers{objects.Keys[i], component, &value});
            for (std::size_t f = 0; f < value.Items.size(); ++f)
                members.Add(component->Description, value.Keys[f], value.Items[f]);
        }
        if (!settings.Values.empty())
            all.push_back(std::move(settings)); // last, for it may switch the animator itself off
    }
    return all;
}

void AnimatedMembers::Add(const Type& record, const std::string& name, const DataNode& value)
{
    const auto& field = DataReader::FindField(value, record, name);
    const auto& type = field.Holds();
    if (!type.Make)
        value.Fail("An animation can't set '" + name + "'");
    DataReader().Read(value, type, type.Make().get()); // into nothing, to find faults before it is used
    Values.emplace_back(&field, &value);
}
