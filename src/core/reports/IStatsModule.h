#pragma once

#include <string_view>

/// The events of one subject.
class IStatsModule
{
public:
    virtual ~IStatsModule() = default;

    /// The name of the subject, as the start of an event's id.
    virtual std::string_view GetPath() const = 0;
};
