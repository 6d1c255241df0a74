#pragma once

#include "engine/base/Enumeration.h"
#include "engine/input/Key.h"

#include <memory>
#include <string>

/// What an on-screen keyboard offers to type.
enum class KeyboardKind
{
    Standard,
    Alphanumeric,
    Email,
    Number,
    Password
};
ENUMERATION(KeyboardKind, Standard, Alphanumeric, Email, Number, Password)

/// The on-screen keyboard and the text typed on it. On a desktop the real one types into it, and its keys do nothing
/// else meanwhile.
class Keyboard
{
public:
    /// Opens it on a text, for as long as somebody holds it; one that was open closes as cancelled.
    [[nodiscard]] static std::shared_ptr<Keyboard> Open(std::string text, KeyboardKind kind = KeyboardKind::Standard,
                                                        bool isMultiline = false);

    /// The keyboard that is open, or null.
    static std::shared_ptr<Keyboard> Current();

    /// Closes it with the text as it is, accepted or not.
    void Close();
    void PutAway();

    bool IsOpen() const;
    bool IsDone() const;       ///< closed by the player with the text accepted, or by Close
    bool WasCancelled() const; ///< closed, and the text is the first one again

    std::string Text;
    std::size_t Caret = 0;       ///< the byte before which the next character goes
    std::size_t LongestText = 0; ///< in units of UTF-16, as all limits are counted; 0 for none
    bool IsAllSelected = false;  ///< what is typed next takes the place of the text

private:
    friend class InputFeed;

    enum class State
    {
        Open,
        Done,
        PutAway,
        Cancelled
    };

    Keyboard(std::string text, KeyboardKind kind, bool isMultiline);

    /// Takes a key that edits the text, moves the caret or closes; the others come as text.
    void Press(Key key);
    void Type(std::string_view text);
    void Cancel();

    /// Removes the text if it's selected, and tells whether it was.
    bool EraseSelected();

    /// Puts a caret that others have set, or whose text they have changed, where a character starts.
    void RightCaret();
    bool Takes(char32_t character) const;

    std::string m_FirstText;
    KeyboardKind m_Kind;
    bool m_IsMultiline;
    State m_State = State::Open;
};
