#include "Options.h"
#include "engine/base/Clock.h"
#include "engine/http/Http.h"
#include "engine/render/Display.h"
#include "engine/scene/Frame.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Scenes.h"

#include <iostream>
#include <thread>

static constexpr glm::vec3 BACKGROUND{0.07, 0.09, 0.12};
static constexpr double FRAME_SECONDS = 1.0 / 60;

static void Run(const Options& options)
{
    Resources::AddFolder(ASSETS_FOLDER);
    if (!options.SettingsFile.empty())
        Resources::OverrideSettings(options.SettingsFile);

    Display display("Skarnfell", options.Offscreen);
    Frame::Add(FrameStep::Results, [] { Http::DeliverResults(); });
    Frame::Add(FrameStep::Draw, [&] { display.BeginFrame(BACKGROUND); });
    Frame::Add(FrameStep::Present, [&] { display.Present(); });

    Scenes::Load("Start");
    const double start = Clock::Seconds();
    double last = start;
    do
    {
        const double now = Clock::Seconds();
        Frame::Run(now - std::exchange(last, now));
        const double rest = FRAME_SECONDS - (Clock::Seconds() - now);
        std::this_thread::sleep_for(std::chrono::duration<double>(rest));
    } while (!display.IsClosed() && last - start < options.QuitAfterSeconds);
    Frame::Quit();

    if (!options.PictureFile.empty())
        display.TakePicture().Write(options.PictureFile);
}

int main(int count, char** arguments)
{
    try
    {
        const Options options = Options::Parse({arguments + 1, arguments + count});
        if (options.ShowHelp)
            std::cout << Options::Help();
        else
            Run(options);
        return 0;
    }
    catch (const OptionError& error)
    {
        std::cerr << error.what() << ".\n" << Options::Help();
        return 2;
    }
    catch (const std::exception& error)
    {
        std::cerr << error.what() << ".\n";
        return 1;
    }
}
