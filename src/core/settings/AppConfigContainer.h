#pragma once

#include "engine/base/Describe.h"

#include <memory>
#include <string>

namespace Velunor::Api::Models
{
struct AppConfig;
}

/// An application configuration that a developer can start with.
struct AppConfigContainer
{
    std::string Name;          ///< in the boot menu
    std::string AppConfigJson; ///< as the version-status address would send it

    /// The configuration; null when the text holds none.
    std::shared_ptr<Velunor::Api::Models::AppConfig> GetAsAppConfig() const;

    DESCRIBE(AppConfigContainer, Name, AppConfigJson)
};
