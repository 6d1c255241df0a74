#include "engine/device/PictureDialog.h"

#include "engine/base/Utf.h"

#include <cstdio>
#include <cstdlib>
#include <sstream>
#include <thread>
#include <unistd.h>

/// A program that writes the path of the file that the user has chosen.
struct DialogProgram
{
    const char* Name;
    const char* Command;
};

static constexpr DialogProgram PROGRAMS[] = {
    {"zenity", "zenity --file-selection --file-filter='*.jpg *.jpeg *.png' 2>/dev/null"},
    {"kdialog", "kdialog --getopenfilename . '*.jpg *.jpeg *.png' 2>/dev/null"},
};

static bool IsInstalled(const std::string& program)
{
    const char* folders = std::getenv("PATH");
    std::istringstream list(folders ? folders : "");
    for (std::string folder; std::getline(list, folder, ':');)
        if (access((folder + "/" + program).c_str(), X_OK) == 0)
            return true;
    return false;
}

PictureDialog::PictureDialog()
{
    const auto found = std::ranges::find_if(PROGRAMS, IsInstalled, &DialogProgram::Name);
    if (found != std::end(PROGRAMS))
        m_Command = found->Command;
}

static std::string RunDialog(const char* command)
{
    std::string output;
    FILE* const program = popen(command, "r");
    for (int letter = 0; program && (letter = fgetc(program)) != EOF;)
        output += static_cast<char>(letter);
    if (program)
        pclose(program);
    return std::string(Trim(output));
}

void PictureDialog::Open()
{
    if (!m_Command || m_Choice.valid())
        return;
    std::packaged_task<std::string(const char*)> dialog(RunDialog);
    m_Choice = dialog.get_future();
    std::thread(std::move(dialog), m_Command).detach(); // it may outlast the game
}

void PictureDialog::Deliver(const std::function<void(const std::filesystem::path&)>& onChosen)
{
    if (!m_Choice.valid() || m_Choice.wait_for(std::chrono::seconds(0)) != std::future_status::ready)
        return;
    if (const auto file = m_Choice.get(); !file.empty())
        onChosen(file);
}
