#pragma once

#include <filesystem>
#include <functional>
#include <future>

/// Lets the user choose a picture in the file dialog of his desktop, while the game goes on.
class PictureDialog
{
public:
    /// Looks for a program that shows such a dialog.
    PictureDialog();

    /// Whether there is one.
    bool IsAvailable() const { return m_Command != nullptr; }

    /// Opens the dialog, unless it is open.
    void Open();

    /// Hands over the picture once it has been chosen; called in every frame.
    void Deliver(const std::function<void(const std::filesystem::path&)>& onChosen);

private:
    const char* m_Command = nullptr;
    std::future<std::string> m_Choice; ///< of the dialog that is open; empty when the user has given up
};
