#include "hud/labels/LabelDisplayUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

void LabelDisplayUIItem::StartShowLabel(Ref<SceneObject> label, float seconds)
{
    CloseShownLabel();
    m_Label = label;
    m_SecondsLeft = seconds;
    ShowLabel = true;
    label->SetActive(true);
}

void LabelDisplayUIItem::CloseShownLabel() const
{
    if (m_Label)
        m_Label->SetActive(false);
}

void LabelDisplayUIItem::OnUpdate()
{
    Component::OnUpdate();
    if (!ShowLabel || !m_Label)
        return;
    m_SecondsLeft -= Time::Delta;
    if (m_SecondsLeft > 0)
        return;
    CloseShownLabel();
    m_Label = nullptr;
}

COMPONENT(LabelDisplayUIItem)
