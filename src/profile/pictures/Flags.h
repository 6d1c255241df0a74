#pragma once

#include "core/text/IconAtlas.h"
#include "engine/base/Utf.h"
#include "web/records/Record.h"

/// The flag of the country with a code, if there is one.
inline Asset<Texture> FlagOf(const std::optional<std::string>& countryCode)
{
    return IconAtlas::GetIcon(Models::IsEmpty(countryCode) ? "unknown" : ToLower(*countryCode));
}
