/*
 * Moves some fields of one object or component from their present values to those in the data. The
 * constructor finds the target and copies both ends, Advance adds time and writes the values
 * between them, and at the end the new values are assigned exactly. When a newer blend sets some
 * of the same fields, GiveWay takes these out of the older one and leaves it the rest.
 */
#include "engine/animation/MemberBlend.h"

#include "engine/base/Log.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/DataReader.h"
#include "engine/scene/ObjectSettings.h"

#include <cmath>

static float Ease(Easing easing, float part)
{
    // Each curve leads from 0 to 0 and from 1 to 1. At 0.25, In gives 0.0625, Out 0.4375 and InOut
    // 0.15625.
    switch (easing)
    {
    case Easing::Linear:
        return part;
    case Easing::In:
        return part * part;
    case Easing::Out:
        return part * (2 - part);
    case Easing::InOut:
        return part * part * (3 - 2 * part);
    }
    return part;
}

/// Sets a value between two others. What is on at either end is on between them, and what can't blend changes at once.
static void Mix(const Type& type, void* value, void* from, void* to, float part)
{
    // Integers pass through as doubles and are rounded: halfway from 0 to 3 is 1.5, which becomes
    // 2.
    const auto between = [=](auto start, auto end) { return start + (end - start) * part; };
    if (type.Is == Type::Kind::Decimal && type.Size == sizeof(float))
        *static_cast<float*>(value) = between(*static_cast<float*>(from), *static_cast<float*>(to));
    else if (type.Is == Type::Kind::Decimal)
        *static_cast<double*>(value) = between(*static_cast<double*>(from), *static_cast<double*>(to));
    else if (type.Is == Type::Kind::Integer)
        WriteInteger(type, value,
                     std::llround(between(double(ReadInteger(type, from)), double(ReadInteger(type, to)))));
    else if (type.Is == Type::Kind::Bool)
        *static_cast<bool*>(value) = *static_cast<bool*>(from) || *static_cast<bool*>(to);
    else if (type.Is == Type::Kind::Record)
        for (const auto& field : type.Fields)
            Mix(field.Holds(), field.Address(value), field.Address(from), field.Address(to), part);
    else
        type.Assign(value, to);
}

MemberBlend::MemberBlend(SceneObject& animated, const AnimatedMembers& members, float seconds, Easing easing)
    : m_Object(animated.Find(members.Path))
    , m_Seconds(seconds)
    , m_Easing(easing)
{
    if (!m_Object)
        members.Source->Fail("There is no object '" + members.Path + "' for '" + animated.Name + "'");
    if (members.Class)
        m_Component = m_Object->Get(*members.Class);
    if (members.Class && !m_Component)
        members.Source->Fail("'" + m_Object->Name + "' has no " + std::string(members.Class->Description.Name));

    auto settings = ObjectSettings::Of(*m_Object);
    // Fields are addressed from the start of the whole component, which the cast finds. Without a
    // component they lie in the settings, which are only read here.
    auto* const record = m_Component ? dynamic_cast<void*>(m_Component.Get()) : &settings;
    for (const auto& [field, value] : members.Values)
    {
        const auto& type = field->Holds();
        const auto& member = m_Members.emplace_back(Member{field, type.Make(), type.Make()});
        // Copied now, so a blend that begins in the middle of another starts from the value
        // reached so far.
        type.Assign(member.From.get(), field->Address(record));
        type.Assign(member.To.get(), field->Address(record)); // data may name a part of the value only
        DataReader().Read(*value, type, member.To.get());
    }
}

void MemberBlend::Advance(double seconds)
{
    m_Passed += seconds;
    // Tells a blend of the object's own settings from one whose component is gone: the latter
    // finds no component below and does nothing.
    if (!m_Component.WasGiven() && m_Object)
    {
        // Taken afresh each time, so that settings outside this blend are applied as they are now
        // and not as they were at its start.
        auto settings = ObjectSettings::Of(*m_Object);
        SetMembers(&settings);
        settings.ApplyTo(*m_Object);
    }
    else if (auto* component = m_Component.Get())
    {
        SetMembers(dynamic_cast<void*>(component));
        component->Refresh(); // it may be switched on or off now
        if (component->m_IsCreated)
            Guard(component, [=] { component->OnAnimated(); });
    }
}

void MemberBlend::SetMembers(void* record) const
{
    // A blend over 0 seconds is done at once, so the division is never reached with 0.
    const float part = IsDone() ? 1 : Ease(m_Easing, static_cast<float>(m_Passed / m_Seconds));
    for (const auto& [field, from, to] : m_Members)
        if (IsDone())
            field->Holds().Assign(field->Address(record), to.get());
        else
            Mix(field->Holds(), field->Address(record), from.get(), to.get(), part);
}

void MemberBlend::GiveWay(const MemberBlend& newer)
{
    if (m_Object != newer.m_Object || m_Component != newer.m_Component)
        return;
    // If the older blend sets position and scale and the newer one position, the older goes on
    // with scale.
    std::erase_if(m_Members, [&](const Member& member) {
        return std::ranges::find(newer.m_Members, member.What, &Member::What) != newer.m_Members.end();
    });
}
