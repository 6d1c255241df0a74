#include "engine/ui/ToggleGroup.h"

#include "engine/scene/ComponentClass.h"
#include "engine/ui/Toggle.h"

std::vector<Ref<Toggle>> ToggleGroup::ActiveToggles() const
{
    std::vector<Ref<Toggle>> active;
    std::ranges::copy_if(m_Toggles, std::back_inserter(active), [](auto& each) { return each && each->IsOn(); });
    return active;
}

void ToggleGroup::TurnAllOff()
{
    for (const auto& toggle : ActiveToggles())
        if (toggle)
            toggle->SetOn(false);
}

void ToggleGroup::Add(Toggle& toggle)
{
    std::erase(m_Toggles, nullptr);
    m_Toggles.push_back(&toggle);
    if (toggle.IsOn())
        TurnOthersOff(toggle);
}

void ToggleGroup::Remove(const Toggle& toggle)
{
    std::erase(m_Toggles, &toggle);
}

void ToggleGroup::TurnOthersOff(const Toggle& toggle)
{
    for (const auto& other : ActiveToggles())
        if (other && other != &toggle)
            other->SetOn(false);
}

COMPONENT(ToggleGroup)
