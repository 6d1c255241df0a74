#pragma once

#include "engine/render/Colour.h"
#include "web/records/Record.h"

namespace Velunor::Api::Models
{
/// A kind of pickup.
struct Pickup
{
    std::optional<std::string> Id;
    std::optional<std::string> Name;
    int32_t RespawnAfterMs = 0;
    uint32_t DurationMs = 0;
    int32_t Value = 0;                 ///< what it gives
    std::optional<std::string> Prefix; ///< stands before the value when it is reported
    Colour ReporterColor{0, 0, 0, 0};
    std::optional<std::string> Prefab; ///< the pool that its objects come from
    bool ShowInReporter = false;

    DESCRIBE(Pickup, Id, Name, RespawnAfterMs, DurationMs, Value, Prefix, ReporterColor, Prefab, ShowInReporter)
};

/// A kind of thing that stands in a map and can be destroyed.
struct Prop
{
    std::optional<std::string> Id;
    int32_t Health = 0;
    std::optional<std::string> Prefab; ///< the pool that its objects come from

    DESCRIBE(Prop, Id, Health, Prefab)
};
}
