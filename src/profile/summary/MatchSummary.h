#pragma once

#include "engine/base/Ref.h"
#include "engine/device/Services.h"
#include "engine/scene/Task.h"

class BaseGameRoom;
class Label;
class UIView;
struct PlayerMatchScoreData;

namespace Velunor::Api::Models
{
struct SinglePlayScore;
}

/// What the summaries of a match and of a mission have in common.
namespace MatchSummary
{
/// Logs what the experience was earned for.
void LogExperience(const PlayerMatchScoreData& result);

/// Adds the experience and the medals to what the main menu will count in, as yet without a crate, and fetches the
/// profile. Once for each match.
void RecordGains(const PlayerMatchScoreData& result);

/// The stars of a mission that was won with this result.
int RateMission(const PlayerMatchScoreData& result);

/// The player's best result on the map of a room, which has no stars when he plays it first.
Velunor::Api::Models::SinglePlayScore& BestScore(const BaseGameRoom& room);

/// Shows 0 on a label, and after a while counts it to an amount.
Task CountGain(Ref<Label> label, int amount);

/// Tells the analytics service how the match went.
void Report(std::string name, AnalyticsService::Values values);

/// Ends the fanfare and what the summary still counts, and goes back to the main menu.
void Leave(UIView& summary);
}
