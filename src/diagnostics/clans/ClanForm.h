#pragma once

#include "web/records/RecordEnumerations.h"

#include <string>

/// The rows in which a developer describes a clan.
namespace ClanForm
{
/// A text with its caption.
void DrawText(std::string_view caption, std::string& text);

/// The motto, and who may join.
void DrawTerms(std::string& motto, int32_t& medalsRequired, ClanInviteType& inviteType);
}
