#include "combat/objectives/ObjectiveMarkerWaveProp.h"

#include "core/settings/Settings.h"
#include "engine/scene/ComponentClass.h"
#include "hud/objectives/ObjectiveMarkerUIViewController.h"

void ObjectiveMarkerWaveProp::OnActivated(const WaveStartedEvent&)
{
    if (const auto view = ObjectiveMarkerUIViewController::Instance())
        view->AddObjective(&Object(), m_ObjectiveMarkerType, Settings::Objective()->General);
}

void ObjectiveMarkerWaveProp::OnDeactivated()
{
    if (const auto view = ObjectiveMarkerUIViewController::Instance())
        view->RemoveObjective(&Object());
}

COMPONENT(ObjectiveMarkerWaveProp)
