#include "engine/device/Browser.h"

#include "engine/base/Log.h"
#include "engine/base/Utf.h"

#include <spawn.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

static constexpr std::string_view SCHEMES[] = {"http:", "https:", "mailto:"};

// The log never shows the address, which may hold a session token.
void OpenInBrowser(const std::string& address)
{
    const auto start = ToLower(std::string_view(address).substr(0, 8));
    if (std::ranges::none_of(SCHEMES, [&](auto scheme) { return start.starts_with(scheme); }))
        return Log::Warning("An address that is neither web nor mail was not opened");

    std::string program = "xdg-open";
    std::string argument = address;
    char* const arguments[] = {program.data(), argument.data(), nullptr};
    pid_t child = 0;
    if (posix_spawnp(&child, program.c_str(), nullptr, nullptr, arguments, environ) != 0)
        return Log::Warning("No browser was opened, since " + program + " can't be started");
    std::thread([child] { waitpid(child, nullptr, 0); }).detach(); // or it would stay in the list of processes
}
