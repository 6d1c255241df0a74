#pragma once

#include <optional>
#include <string>

/// Covers the screen with an error that keeps the game from starting, in a text that the player can copy.
class FatalErrorText
{
public:
    /// Shows an error with the calls that led to it, in place of the last one.
    void Show(std::string_view message, std::string_view stackTrace);

    /// Uncovers the screen.
    void Hide() { m_ErrorMessage.reset(); }

    /// Makes the GUI calls of a frame.
    void Draw();

private:
    std::optional<std::string> m_ErrorMessage;
};
