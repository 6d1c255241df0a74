#pragma once

#include <array>
#include <exception>
#include <string>

/// The readable form of a compiler's name of a class or function.
std::string Demangle(const char* name);

/// Where the program was at one moment; cheap to take, its text is made when asked for.
class StackTrace
{
public:
    /// The calls that led here, the latest first.
    static StackTrace Here();

    /// The calls that led to the throw of an error, on whichever thread; none when many others were thrown since.
    static StackTrace OfThrow(const std::exception& error);

    /// From now on, a crash writes the calls that led to it before it ends the program as usual.
    static void TellCrashes();

    /// One call a line.
    std::string ToText() const;

private:
    static constexpr int MAX_CALLS = 32;

    std::array<void*, MAX_CALLS> m_Calls{};
    int m_Count = 0;
};
