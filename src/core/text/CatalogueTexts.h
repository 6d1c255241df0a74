#pragma once

#include <optional>
#include <string>

/// The server tells of weapons, characters, skins and the like in English. The other locales translate those texts,
/// under keys made of the English name; what they don't know reads as the server has it.
namespace CatalogueTexts
{
/// The key of a name: "Long Night" has `catalogue.long_night`.
std::string NameKey(const std::string& name);

/// The key of the description that goes with a name.
std::string DescriptionKey(const std::string& name);

/// A name in the player's language; empty for none.
std::string Name(const std::optional<std::string>& name);

/// The description of what has this name, in the player's language; empty for none.
std::string Description(const std::optional<std::string>& name, const std::optional<std::string>& description);
}
