#pragma once

#include <string>

/// Gives the thread that calls this a name, for debuggers and profilers; the system keeps its first 15 letters.
void NameThisThread(const std::string& name);
