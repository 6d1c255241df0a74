#pragma once

#include "core/reports/IStatsModule.h"

enum class GameArea;

/// How far newcomers get. Only what a player does in his first session is told, so callers needn't ask which it is.
class StatsModuleFTUE : public IStatsModule
{
public:
    std::string_view GetPath() const override { return "FTUE:"; }

    /// The steps from the start of the game into the training ground.
    void AppLaunch() const { Report("AppLaunch"); }
    void BeginLoadingTraining() const { Report("BeginLoadingTraining"); }
    void CompletedLoadingTraining() const { Report("CompletedLoadingTraining"); }

    /// What the player does there.
    void MadeKill() const { Report("MadeKill"); }
    void ReachedArea(GameArea area) const;

    /// How he leaves it: by the menu, or through its gate.
    void Skipped() const { Report("FinishedTraining:Skipped"); }
    void TrainingMapExit() const { Report("FinishedTraining:MapExit"); }

private:
    void Report(std::string_view step) const;
};
