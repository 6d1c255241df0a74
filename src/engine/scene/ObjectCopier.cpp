#include "engine/scene/ObjectCopier.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/EventBinding.h"

std::unique_ptr<SceneObject> ObjectCopier::Copy(const SceneObject& original)
{
    auto copy = CopyValues(original);
    CopyReferences(original);
    ForgetCopies(original);
    return copy;
}

std::unique_ptr<SceneObject> ObjectCopier::CopyValues(const SceneObject& original)
{
    auto copy = std::make_unique<SceneObject>(original.Name);
    static_cast<Transform&>(*copy) = original;
    copy->SetOuter(nullptr, false);
    copy->Tag = original.Tag;
    copy->Layer = original.Layer;
    copy->IsStatic = original.IsStatic;
    copy->m_ActiveSelf = original.m_ActiveSelf;
    original.m_Copy = copy.get();

    for (const auto& component : original.m_Components)
    {
        auto& copied = copy->Add(*component->m_Class);
        component->m_Copy = &copied;
        auto* const from = dynamic_cast<void*>(component.get());
        auto* const to = dynamic_cast<void*>(&copied);
        for (const auto* field : component->m_Class->Values)
            field->Holds().Assign(field->Address(to), field->Address(from));
    }
    for (const auto& child : original.m_Children)
        copy->Attach(CopyValues(*child));
    return copy;
}

void ObjectCopier::CopyReferences(const SceneObject& original)
{
    for (const auto& component : original.m_Components)
        for (const auto* field : component->m_Class->References)
        {
            auto* const to = field->Address(dynamic_cast<void*>(component->m_Copy));
            field->Holds().Assign(to, field->Address(dynamic_cast<void*>(component.get())));
            TurnToCopy(field->Holds(), to);
        }
    for (auto binding : original.m_Bindings)
    {
        if (!binding.Target)
            continue;
        binding.Source = static_cast<Component*>(binding.Source->m_Copy);
        if (binding.Target->m_Copy)
            binding.Target = static_cast<Component*>(binding.Target->m_Copy);
        binding.Connect();
        binding.Source->m_Object->m_Bindings.push_back(std::move(binding));
    }
    for (const auto& child : original.m_Children)
        CopyReferences(*child);
}

void ObjectCopier::TurnToCopy(const Type& type, void* value)
{
    if (type.Is == Type::Kind::Reference)
    {
        const auto* target = type.Target(value);
        if (target && target->m_Copy)
            type.Point(value, target->m_Copy);
    }
    for (const auto& field : type.Fields)
        TurnToCopy(field.Holds(), field.Address(value));
    if (type.Each && !type.IsShared)
        type.Each(value, [&](const void*, void* element) { TurnToCopy(type.Element(), element); });
}

void ObjectCopier::ForgetCopies(const SceneObject& original)
{
    original.m_Copy = nullptr;
    for (const auto& component : original.m_Components)
        component->m_Copy = nullptr;
    for (const auto& child : original.m_Children)
        ForgetCopies(*child);
}
