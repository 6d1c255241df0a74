#pragma once

#include <string_view>

/// The name of a class as written in the code, with its namespace; the class needn't be complete.
template <class T> constexpr std::string_view TypeName()
{
    constexpr std::string_view signature = __PRETTY_FUNCTION__;
    constexpr auto start = signature.find("T = ") + 4;
    return signature.substr(start, signature.find_first_of(";]", start) - start);
}
