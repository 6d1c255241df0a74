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
    for (const auto& root : m_Data->Each())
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
    if (!work.Object)
        return MakeObject(work);
    auto& object = *work.Object;
    ReadSettings(*work.Data, object);
    if (const auto* rect = work.Data->Find("rect"))
        BuildComponent(object, "Rect", *rect);
    const auto& components = work.Data->Get("components", DataNode::Kind::Map);
    for (std::size_t i = 0; i < components.Items.size(); ++i)
        BuildComponent(object, components.Keys[i], components.Items[i]);

    for (const auto& child : std::views::reverse(work.Data->Get("children", DataNode::Kind::List).Items))
    {
        const auto* name = child.Find("name");
        const auto inherited = name ? object.Find(name->Text) : nullptr;
        m_Objects.push_back({&child, &object, inherited.Get()});
    }
}

void SceneBuilder::ReadSettings(const DataNode& data, SceneObject& object)
{
    static constexpr std::string_view OWN_KEYS[] = {"name", "template", "rect", "components", "children"};

    auto settings = ObjectSettings::Of(object);
    DataReader().ReadFields(data, TypeOf<ObjectSettings>(), &settings, OWN_KEYS);
    settings.ApplyTo(object);
}

void SceneBuilder::MakeObject(const ObjectWork& work)
{
    using Kind = AssetKind<Template>;

    work.Data->Expect(DataNode::Kind::Map);
    const auto* source = work.Data->Find("template");
    const auto* name = work.Data->Find("name");
    const auto templates = source ? source->Each() : std::span<const DataNode>();
    if (templates.empty() && !name)
        work.Data->Fail("An object needs a name");
    if (name && name->Text.find('/') != std::string::npos)
        name->Fail("No template has brought '" + name->Text + "'");
    for (const auto& each : templates)
        if (!Resources::Load<Template>(each.Text))
            each.Fail("There is no template '" + each.Text + "'");

    auto made = templates.empty() ? std::make_unique<SceneObject>(name->Text)
                                  : Resources::Load<Template>(templates.front().Text)->Make();
    auto& object = *made;
    if (name)
        object.Name = name->Text;
    work.Parent ? work.Parent->Attach(std::move(made)) : m_Scene.Attach(std::move(made));

    m_Objects.push_back({work.Data, work.Parent, &object});
    for (const auto& each : templates | std::views::drop(1) | std::views::reverse)
    {
        m_Additions.push_back(DataNode::ReadFile(Resources::Find(Kind::FOLDER, each.Text, Kind::ENDINGS)));
        if (const auto* further = m_Additions.back()->Find("template"))
            further->Fail("'" + each.Text + "' is added to an object and can't bring a template of its own");
        m_Objects.push_back({m_Additions.back().get(), work.Parent, &object});
    }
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
    for (const auto& answer : work.Data->Each())
        if (!answer.IsNone())
        {
            bindings.push_back(EventBinding::Read(answer, *work.Owner, *work.Target));
            bindings.back().Connect();
        }
}
