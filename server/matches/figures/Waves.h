#pragma once

#include "net/protocol/WorldModels.h"

class Match;

/// The infected that come in ever larger and fiercer waves, in the modes that have them.
class Waves
{
public:
    explicit Waves(Match& match) : m_Match(match) {}

    /// The wave that has come last; its index is 0 before the first.
    const WaveData& Latest() const { return m_Wave; }

    /// Begins a wave when it is time, and lets its infected out one by one. The first call begins the first.
    void Tick();

private:
    void Begin();
    int Fierceness() const;
    const char* ChooseKind();

    Match& m_Match;
    WaveData m_Wave;
    int m_Waiting = 0;

    // In seconds on the engine's clock.
    double m_NextWave = 0;
    double m_NextRelease = 0;
};
