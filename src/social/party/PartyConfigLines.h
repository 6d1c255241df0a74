#pragma once

#include <string>
#include <vector>

class Party;
struct PartyConfig;

/// The lines that tell the members of a party how new settings differ from those that it has.
std::vector<std::string> PartyConfigLines(const Party& party, const PartyConfig& next);
