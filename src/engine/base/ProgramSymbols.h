#pragma once

/// The name, as the compiler writes it, of the function of this program that an address lies in; null when there is
/// none. The system's own look-up knows only what the program exports, and so no static functions.
const char* FindProgramSymbol(const void* address);
