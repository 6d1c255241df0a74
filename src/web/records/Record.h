#pragma once

#include "engine/base/Describe.h"

#include <memory>
#include <optional>
#include <string>
#include <vector>

// What the records of the web API are made of. The keys of their members follow from the names: see RecordKeys.h. What
// only travels is read by nobody, neither in the game nor in the services beside it.

namespace Velunor::Api::Models
{
/// Records of a reply. They are shared because the cache, the loadout and the screens hold the same ones, and each sees
/// what another changes.
template <class T> using ListOf = std::vector<std::shared_ptr<T>>;

/// Whether a text is missing or empty.
inline bool IsEmpty(const std::optional<std::string>& text)
{
    return !text || text->empty();
}
}

/// The short name by which the game calls them.
namespace Models = Velunor::Api::Models;
