#include "engine/scene/SceneBuilder.h"

#include "engine/base/Clock.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/DataReader.h"
#include "engine/scene/EventBinding.h"
#include "engine/scene/ObjectSettings.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Template.h"

#include <ranges>

/// Reads the fields that point to other objects, by paths from the component's own.
class ReferenceReader : public DataReader
{
public:
    explicit ReferenceReader(SceneObject& object) : m_Object(object) {}

private:
    void ReadSceneValue(const DataNode& node, const Type& type, void* value) const override
    {
        if (type.Is == Type::Kind::Event)
            node.Fail("Only an event of the component itself can be bound");
        const auto target = node.IsNone() ? nullptr : m_Object.Find(node.Text);
        if (type.Point(value, target.Get()) || node.IsNone())
            return;
        if (!target)
            node.Fail("There is no object '" + node.Text + "' for '" + m_Object.Name + "'");
        for (const auto& component : target->GetAll<Component>())
            if (type.Point(value, component.Get()))
                return;
        node.Fail("'" + node.Text + "' has no " + std::string(type.Name));
    }

    SceneObject& m_Object;
};

SceneBuilder::SceneBuilder(Scene& scene, std::shared_ptr<const DataNode> data) : m_Scene(scene), m_Data(std::move(data))
{
    const bool isList = m_Data->Is == DataNode::Kind::List;
    for (const auto& root : isList ? std::span(m_Data->Items) : std::span(m_Data.get(), 1))
        m_Objects.push_back({&root, nullptr, nullptr});
    std::ranges::reverse(m_Objects);
}

bool SceneBuilder::Build(double seconds)
{
    const double end = Clock::Seconds() + seconds;
    while (!m_Objects.empty())
    {
        const auto work = m_Objects.back();
        m_Objects.pop_back();
        BuildObject(work);
        if (Clock::Seconds() >= end)
            return false;
    }
    while (m_FieldsDone < m_Fields.size())
    {
        BuildField(m_Fields[m_FieldsDone++]);
        if (Clock::Seconds() >= end)
            return false;
    }
    return true;
}

void SceneBuilder::BuildObject(const ObjectWork& work)
{
    auto& object = work.Object ? *work.Object : MakeObject(work);
    ReadSettings(*work.Data, object);
    if (const auto* rect = work.Data->Find("rect"))
        BuildComponent(object, "Rect", *rect);
    const auto& components = work.Data->Get("components", DataNode::Kind::Map);
    for (std::size_t i = 0; i < components.Items.size(); ++i)
        BuildComponent(object, components.Keys[i], components.Items[i]);

    const auto inherited = object.Children();
    for (const auto& child : std::views::reverse(work.Data->Get("children", DataNode::Kind::List).Items))
    {
        const auto* name = child.Find("name");
        const auto isMeant = [&](const auto& each) { return name && each->Name == name->Text; };
        const auto known = std::ranges::find_if(inherited, isMeant);
        m_Objects.push_back({&child, &object, known == inherited.end() ? nullptr : known->Get()});
    }
}

void SceneBuilder::ReadSettings(const DataNode& data, SceneObject& object)
{
    static constexpr std::string_view OWN_KEYS[] = {"name", "template", "rect", "components", "children"};

    auto settings = ObjectSettings::Of(object);
    DataReader().ReadFields(data, TypeOf<ObjectSettings>(), &settings, OWN_KEYS);
    settings.ApplyTo(object);
}

SceneObject& SceneBuilder::MakeObject(const ObjectWork& work)
{
    work.Data->Expect(DataNode::Kind::Map);
    const auto* source = work.Data->Find("template");
    const auto* name = work.Data->Find("name");
    if (!source && !name)
        work.Data->Fail("An object needs a name");

    std::unique_ptr<SceneObject> made;
    if (source)
    {
        const auto original = Resources::Load<Template>(source->Text);
        if (!original)
            source->Fail("There is no template '" + source->Text + "'");
        made = original->Make();
    }
    else
        made = std::make_unique<SceneObject>(name->Text);
    auto& object = *made;
    if (name)
        object.Name = name->Text;
    work.Parent ? work.Parent->Attach(std::move(made)) : m_Scene.Attach(std::move(made));
    return object;
}

void SceneBuilder::BuildComponent(SceneObject& object, std::string_view className, const DataNode& fields)
{
    const auto* component = ComponentClass::Find(className);
    if (!component)
        fields.Fail("There is no component '" + std::string(className) + "'");
    if (!fields.IsNone())
        fields.Expect(DataNode::Kind::Map);
    const auto known = object.Get(*component);
    auto& target = known ? *known : object.Add(*component);

    for (std::size_t i = 0; i < fields.Items.size(); ++i)
    {
        const auto& field = DataReader::FindField(fields.Items[i], component->Description, fields.Keys[i]);
        const bool isPlain = std::ranges::find(component->Values, &field) != component->Values.end();
        if (isPlain)
            DataReader().Read(fields.Items[i], field.Holds(), field.Address(dynamic_cast<void*>(&target)));
        else
            m_Fields.push_back({&fields.Items[i], &target, &field});
    }
}

void SceneBuilder::BuildField(const FieldWork& work)
{
    auto* const value = work.Target->Address(dynamic_cast<void*>(work.Owner));
    if (work.Target->Holds().Is != Type::Kind::Event)
        return ReferenceReader(work.Owner->Object()).Read(*work.Data, work.Target->Holds(), value);

    work.Target->Holds().Clear(value); // what a template bound is replaced
    auto& bindings = work.Owner->Object().m_Bindings;
    std::erase_if(bindings, [&](auto& each) { return each.Source == work.Owner && each.Event == work.Target; });
    const bool isList = work.Data->Is == DataNode::Kind::List;
    for (const auto& answer : isList ? std::span(work.Data->Items) : std::span(work.Data, 1))
        if (!answer.IsNone())
        {
            bindings.push_back(EventBinding::Read(answer, *work.Owner, *work.Target));
            bindings.back().Connect();
        }
}
