#pragma once

#include "combat/objectives/WaveProp.h"
#include "core/settings/ObjectiveSettings.h"

/// The same, marked as an objective for as long as it is shown.
class ObjectiveMarkerWaveProp : public WaveProp
{
public:
    DESCRIBE_AFTER(WaveProp, ObjectiveMarkerWaveProp, m_ObjectiveMarkerType)

private:
    void OnActivated(const WaveStartedEvent& wave) override;
    void OnDeactivated() override;

    ObjectiveMarkerType m_ObjectiveMarkerType = ObjectiveMarkerType::Normal;
};
