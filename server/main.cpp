#include "engine/base/Log.h"
#include "engine/base/ParseNumber.h"
#include "engine/base/StackTrace.h"
#include "engine/device/FolderLock.h"
#include "engine/scene/Resources.h"
#include "server/Services.h"

#include <csignal>
#include <fstream>
#include <iostream>
#include <sys/prctl.h>

static constexpr const char* HELP =
    "Usage: services FOLDER [PORT]\n"
    "Runs the services that the game talks to, until a signal or the end of the program that started them.\n"
    "The folder holds what players change, the log, and the settings file with which the game finds the\n"
    "services; its name is printed once they run. They take the port and the four after it, or any free ones.\n";

/// The signals that end the program, kept from all threads that are started from now on.
static sigset_t HoldSignals()
{
    sigset_t signals;
    sigemptyset(&signals);
    for (const int signal : {SIGTERM, SIGINT, SIGHUP})
        sigaddset(&signals, signal);
    pthread_sigmask(SIG_BLOCK, &signals, nullptr);
    return signals;
}

static void Run(const std::filesystem::path& folder, uint16_t port)
{
    const sigset_t signals = HoldSignals();
    prctl(PR_SET_PDEATHSIG, SIGTERM);
    Resources::AddFolder(ASSETS_FOLDER); // rooms need the maps and their models
    const FolderLock lock(folder, "the services of another game");
    const Services services(folder, port);

    const auto settings = folder / "settings.yaml";
    std::ofstream(settings) << services.GameSettings();
    if (!(std::cout << settings.string() << std::endl))
        return; // whoever wanted to know has ended already
    if (!std::freopen((folder / "log").c_str(), "w", stdout))
        throw InvalidOperation("The log can't be written");

    constexpr timespec second{1, 0};
    while (sigtimedwait(&signals, nullptr, &second) < 0)
        Log::DeliverWaiting(); // or the lines of other threads would pile up
}

int main(int count, char** arguments)
{
    const auto firstPort = ParseNumber<uint16_t>(count > 2 ? arguments[2] : "0");
    if (count < 2 || count > 3 || *arguments[1] == '-' || !firstPort)
    {
        std::cerr << HELP;
        return 2;
    }
    StackTrace::TellCrashes();
    try
    {
        Run(arguments[1], *firstPort);
        return 0;
    }
    catch (const std::exception& failure)
    {
        std::cerr << failure.what() << ".\n";
        return 1;
    }
}
