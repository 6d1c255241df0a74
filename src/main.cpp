#include "Options.h"
#include "engine/Engine.h"
#include "engine/base/StackTrace.h"
#include "engine/device/Device.h"
#include "engine/device/FolderLock.h"
#include "engine/input/Input.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Scenes.h"

#include <iostream>

static void Run(const Options& options)
{
    Resources::AddFolder(ASSETS_FOLDER);
    if (!options.SettingsFile.empty())
        Resources::OverrideSettings(options.SettingsFile);
    const FolderLock lock(options.DataFolder, "another game");
    Device::Current().SetDataFolder(options.DataFolder);
    Input::IsBarePhone = options.Touch;

    Engine engine("Skarnfell", options.Offscreen);
    Scenes::Load("Start");
    engine.Run(options.QuitAfterSeconds);
    if (!options.PictureFile.empty())
        engine.TakePicture().Write(options.PictureFile);
}

int main(int count, char** arguments)
{
    StackTrace::TellCrashes();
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
