#include "engine/scene/EventBinding.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/DataReader.h"
#include "engine/scene/SceneObject.h"

EventBinding EventBinding::Read(const DataNode& node, Component& source, const Field& event)
{
    EventBinding binding;
    binding.Source = &source;
    binding.Event = &event;
    const auto& text = node.Text;
    const auto open = std::min(text.find('('), text.size());
    const auto colon = text.substr(0, open).rfind(':');
    const auto name = colon == text.npos ? 0 : colon + 1;
    binding.FindAnswer(node, text.substr(0, name), text.substr(name, open - name));
    if (open < text.size())
        binding.ReadConstant(node, text.substr(open));
    else if (!binding.TakesWhatEventGives())
        node.Fail("'" + text + "' doesn't take what '" + std::string(event.Name) + "' gives");
    return binding;
}

void EventBinding::FindAnswer(const DataNode& node, const std::string& path, const std::string& name)
{
    auto object = path.empty() ? Ref(&Source->Object()) : Source->Object().Find(path.substr(0, path.size() - 1));
    for (; object; object = path.empty() ? object->Parent() : nullptr)
        for (const auto& component : object->GetAll<Component>())
            if ((Answer = component->Class().Description.FindHandler(name)))
            {
                Target = component;
                return;
            }
    node.Fail("Nothing here has a handler '" + path + name + "'");
}

void EventBinding::ReadConstant(const DataNode& node, const std::string& text)
{
    if (Answer->Parameters.size() != 1 || text.back() != ')')
        node.Fail("'" + std::string(Answer->Name) + "' doesn't take '" + text + "'");
    const auto& type = Answer->Parameters.front()();
    Constant = type.Make ? type.Make() : nullptr;
    DataReader().Read(node.Parse(text.substr(1, text.size() - 2)), type, Constant.get());
}

bool EventBinding::TakesWhatEventGives() const
{
    const auto taken = Answer->Parameters;
    const auto given = Event->Holds().Parameters;
    return taken.size() <= given.size() &&
           std::equal(taken.begin(), taken.end(), given.begin(), [](auto a, auto b) { return &a() == &b(); });
}

void EventBinding::Connect() const
{
    Event->Holds().Listen(Event->Address(dynamic_cast<void*>(Source)), Target.Get(),
                          [binding = *this](void* const* given) { binding.Call(given); });
}

void EventBinding::Call(void* const* given) const
{
    void* const instead = Constant.get();
    Answer->Call(dynamic_cast<void*>(&*Target), instead ? &instead : given);
}
