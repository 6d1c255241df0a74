#pragma once

#include "engine/base/Ref.h"
#include "engine/base/Type.h"
#include "engine/scene/DataNode.h"

class Component;

/// An answer to an event that scene data gives: a handler of a component, with the event's values or a constant.
struct EventBinding
{
    /// Reads `Handler`, `Path:Handler` or `Handler(constant)`. Without a path the handler is sought on the event's
    /// object, then upwards. Raises ParseError when there is none, or when it can't take what the event gives.
    static EventBinding Read(const DataNode& node, Component& source, const Field& event);

    /// Lets the handler listen to the event.
    void Connect() const;

    /// Calls the handler with what the event gives.
    void Call(void* const* given) const;

    Component* Source = nullptr;
    const Field* Event = nullptr;
    Ref<Component> Target;
    const Handler* Answer = nullptr;
    std::shared_ptr<void> Constant;

private:
    void FindAnswer(const DataNode& node, const std::string& path, const std::string& name);
    void ReadConstant(const DataNode& node, const std::string& text);
    bool TakesWhatEventGives() const;
};
