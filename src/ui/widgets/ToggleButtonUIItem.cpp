/*
 * Keeps m_OffState, if there is one, active just while the toggle is off: set once on creation and
 * again at each change.
 */
#include "ui/widgets/ToggleButtonUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/ToggleGroup.h"

void ToggleButtonUIItem::OnCreate()
{
    Toggle::OnCreate();
    ShowOffState();
    Changed.Add(this, [this](bool) { ShowOffState(); });
}

void ToggleButtonUIItem::ShowOffState() const
{
    if (m_OffState)
        m_OffState->SetActive(!IsOn());
}

COMPONENT(ToggleButtonUIItem)
