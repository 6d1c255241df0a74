#include "engine/ui/Toggle.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/ToggleGroup.h"

void Toggle::OnCreate()
{
    Selectable::OnCreate();
    ShowMark();
    SetGroup(m_Group ? m_Group : Object().GetAbove<ToggleGroup>());
}

void Toggle::SetGroup(const Ref<ToggleGroup>& group)
{
    if (m_Group)
        m_Group->Remove(*this);
    m_Group = group;
    if (m_Group)
        m_Group->Add(*this);
}

void Toggle::SetOn(bool isOn)
{
    if (std::exchange(m_IsOn, isOn) == isOn)
        return;
    ShowMark();
    if (isOn && m_Group)
        m_Group->TurnOthersOff(*this);
    if (m_IsOn == isOn) // else an answer of the others has switched it again, and told so
        Changed(isOn);
}

void Toggle::OnUse()
{
    Selectable::OnUse();
    if (!m_IsOn || !m_Group)
        SetOn(!m_IsOn);
}

void Toggle::ShowMark() const
{
    if (m_Mark)
        m_Mark->SetActive(m_IsOn);
}

COMPONENT(Toggle)
