#pragma once

#include "engine/base/DateTime.h"

/// What is left of times that run by the server's clock.
namespace TimeDisplay
{
/// The seconds left of a countdown, less than 0 once it's over.
float GetTimeLeft(DateTime countdownStarted, float countdownTime);

/// The same as players read it; empty once it's over.
std::string GetTimeString(DateTime startTime, float timeSpan);

/// Seconds as players read them.
std::string ParseTimeString(float time);
}
