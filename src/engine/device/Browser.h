#pragma once

#include <string>

/// Opens a web or mail address in the program that the desktop has for it. Other kinds of addresses could start
/// anything, and are refused.
void OpenInBrowser(const std::string& address);
