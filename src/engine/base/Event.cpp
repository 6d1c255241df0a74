#include "engine/base/Event.h"

#include <algorithm>

static uint64_t s_LastToken = 0;

void EventListeners::Remove(ListenerToken token)
{
    RemoveListener({0, static_cast<uint64_t>(token)});
}

void EventListeners::Clear()
{
    m_Listeners.reset();
}

bool EventListeners::IsEmpty() const
{
    return !m_Listeners || std::ranges::none_of(*m_Listeners, &Listener::IsAlive);
}

void EventListeners::AddMethod(const Id& name, LifeId owner, Caller call)
{
    AddListener({name, owner, call});
}

ListenerToken EventListeners::AddFunction(const Referable* owner, Caller call, void* function, void (*destroy)(void*))
{
    const auto token = ++s_LastToken;
    AddListener({{0, token}, owner ? owner->Life() : LifeId{}, call, {function, destroy}});
    return ListenerToken{token};
}

void EventListeners::RemoveListener(const Id& name)
{
    if (!m_Listeners)
        return;
    auto& listeners = Change();
    const auto last = std::find_if(listeners.rbegin(), listeners.rend(), [&](auto& each) { return each.Name == name; });
    if (last != listeners.rend())
        listeners.erase(std::next(last).base());
}

void EventListeners::Raise(void* const* arguments) const
{
    const auto listeners = m_Listeners; // adding and removing make a new list while this one is held
    if (!listeners)
        return;
    for (const auto& listener : *listeners)
        if (listener.IsAlive())
            listener.Call(listener, arguments);
}

void EventListeners::AddListener(Listener listener)
{
    auto& listeners = Change();
    std::erase_if(listeners, [](const Listener& each) { return !each.IsAlive(); });
    listeners.push_back(std::move(listener));
}

std::vector<EventListeners::Listener>& EventListeners::Change()
{
    if (!m_Listeners)
        m_Listeners = std::make_shared<std::vector<Listener>>();
    else if (m_Listeners.use_count() > 1)
        m_Listeners = std::make_shared<std::vector<Listener>>(*m_Listeners);
    return *m_Listeners;
}
