#pragma once

#include "engine/scene/Component.h"

class Toggle;

/// Lets at most one of its toggles be on: those below its object, and those that code moves here.
class ToggleGroup : public Component
{
public:
    /// Whether the player may turn the one off that is on. Code always may.
    bool AllowsAllOff() const { return m_AllowsAllOff; }

    /// The toggles that are on.
    std::vector<Ref<Toggle>> ActiveToggles() const;

    void TurnAllOff();

    DESCRIBE_AFTER(Component, ToggleGroup, m_AllowsAllOff)

private:
    friend class Toggle;

    void Add(Toggle& toggle);
    void Remove(const Toggle& toggle);
    void TurnOthersOff(const Toggle& toggle);

    std::vector<Ref<Toggle>> m_Toggles;
    bool m_AllowsAllOff = false;
};
