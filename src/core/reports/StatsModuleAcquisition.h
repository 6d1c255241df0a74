#pragma once

#include "core/reports/IStatsModule.h"

/// Which advertisement has brought a player to the game.
class StatsModuleAcquisition : public IStatsModule
{
public:
    std::string_view GetPath() const override { return "Acquisition:"; }

    /// Starts the service that finds it out, if the deployment has a key for it.
    void StartTracking() const;
};
