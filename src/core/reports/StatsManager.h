#pragma once

#include "core/reports/StatsModuleAcquisition.h"
#include "core/reports/StatsModuleEconomy.h"
#include "core/reports/StatsModuleFTUE.h"

/// Tells the game's makers what players do. Nobody waits for an event, or learns whether it has arrived:
///
///   StatsManager::Instance.Design.FTUE.ReachedArea(GameArea::PitArea);
struct StatsManager
{
    /// How players find the game, and their way into it.
    struct StatsDesign
    {
        StatsModuleFTUE FTUE;
        StatsModuleAcquisition Acquistion;
    };

    static const StatsManager Instance;

    StatsDesign Design;
    StatsModuleEconomy Economy;
};

inline const StatsManager StatsManager::Instance;
