#pragma once

#include "engine/gui/GuiPart.h"

#include <span>

class Keyboard;

/// Lets the keyboard type into one text field at a time.
class GuiEditor
{
public:
    /// Shows the text typed so far in its field, and tells the field's next call.
    void Update(std::span<GuiPart> parts);

    /// Goes on in a field, before the character at a byte of its text.
    void Edit(const GuiPart& field, std::size_t byte);

    /// Ends with the text as it is.
    void Close();

    /// The byte before which the next character goes; none when the field isn't the edited one.
    std::optional<std::size_t> Caret(const GuiPart& field) const;

private:
    std::shared_ptr<Keyboard> m_Keyboard;
    uint32_t m_Field = 0;
};
