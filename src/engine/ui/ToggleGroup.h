#pragma once

#include "engine/scene/Component.h"

class Toggle;

/// Lets at most one of its toggles be on: those below its object, and those that code moves here. The player can't turn
/// that one off.
class ToggleGroup : public Component
{
public:
    /// The toggles that are on.
    std::vector<Ref<Toggle>> ActiveToggles() const;

    void TurnAllOff();

    DESCRIBE_AFTER(Component, ToggleGroup)

private:
    friend class Toggle;

    void Add(Toggle& toggle);
    void Remove(const Toggle& toggle);
    void TurnOthersOff(const Toggle& toggle);

    std::vector<Ref<Toggle>> m_Toggles;
};
