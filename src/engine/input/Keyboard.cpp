#include "engine/input/Keyboard.h"

#include "engine/base/Utf.h"

static constexpr std::string_view EMAIL_SIGNS = "@.!#$%&'*+-/=?^_`{|}~";
static constexpr std::string_view NUMBER_SIGNS = "+-.,";

static std::weak_ptr<Keyboard> s_Last;

/// Whether a place lies between the bytes of one character.
static bool IsInside(std::string_view text, std::size_t place)
{
    return place < text.size() && (text[place] & 0xC0) == 0x80;
}

static std::size_t Next(std::string_view text, std::size_t place)
{
    while (place < text.size() && IsInside(text, ++place))
        ;
    return place;
}

static std::size_t Previous(std::string_view text, std::size_t place)
{
    while (place > 0 && IsInside(text, --place))
        ;
    return place;
}

static std::size_t LineStart(std::string_view text, std::size_t place)
{
    return text.substr(0, place).rfind('\n') + 1; // with none before it, 0
}

static std::size_t LineEnd(std::string_view text, std::size_t place)
{
    return std::min(text.find('\n', place), text.size());
}

/// The place in the line above or below that is as many characters from the line's start.
static std::size_t OtherLine(std::string_view text, std::size_t place, bool isBelow)
{
    const std::size_t start = LineStart(text, place);
    const std::size_t end = LineEnd(text, place);
    if (isBelow ? end == text.size() : start == 0)
        return isBelow ? end : start;

    std::size_t column = CountCharacters(text.substr(start, place - start));
    place = isBelow ? end + 1 : LineStart(text, start - 1);
    for (const std::size_t last = LineEnd(text, place); column > 0 && place < last; --column)
        place = Next(text, place);
    return place;
}

/// Where a key takes a caret that stands at a place.
static std::size_t Move(std::string_view text, std::size_t place, Key key)
{
    switch (key)
    {
    case Key::Left:
        return Previous(text, place);
    case Key::Right:
        return Next(text, place);
    case Key::Up:
    case Key::Down:
        return OtherLine(text, place, key == Key::Down);
    case Key::Home:
        return LineStart(text, place);
    case Key::End:
        return LineEnd(text, place);
    default:
        return place;
    }
}

std::shared_ptr<Keyboard> Keyboard::Open(std::string text, KeyboardKind kind, bool isMultiline)
{
    if (const auto last = Current())
        last->Cancel();
    const std::shared_ptr<Keyboard> keyboard(new Keyboard(std::move(text), kind, isMultiline));
    s_Last = keyboard;
    return keyboard;
}

std::shared_ptr<Keyboard> Keyboard::Current()
{
    const auto last = s_Last.lock();
    return last && last->IsOpen() ? last : nullptr;
}

Keyboard::Keyboard(std::string text, KeyboardKind kind, bool isMultiline)
    : Text(std::move(text))
    , Caret(Text.size())
    , m_FirstText(Text)
    , m_Kind(kind)
    , m_IsMultiline(isMultiline)
{
}

void Keyboard::Close()
{
    if (IsOpen())
        m_State = State::Done;
}

void Keyboard::PutAway()
{
    if (IsOpen())
        m_State = State::PutAway;
}

void Keyboard::Cancel()
{
    Text = m_FirstText;
    Caret = Text.size();
    m_State = State::Cancelled;
}

bool Keyboard::IsOpen() const
{
    return m_State == State::Open;
}

bool Keyboard::IsDone() const
{
    return m_State == State::Done;
}

bool Keyboard::WasCancelled() const
{
    return m_State == State::Cancelled;
}

void Keyboard::Press(Key key)
{
    if (key == Key::Escape)
        return Cancel();
    if (key == Key::Return)
        return m_IsMultiline ? Type("\n") : Close();

    RightCaret();
    if (key != Key::Backspace && key != Key::Delete)
    {
        if (key >= Key::Up && key <= Key::End) // the others come as text, too
            IsAllSelected = false;
        Caret = Move(Text, Caret, key);
        return;
    }
    if (EraseSelected())
        return;
    const std::size_t end = key == Key::Delete ? Next(Text, Caret) : Caret;
    Caret = key == Key::Delete ? Caret : Previous(Text, Caret);
    Text.erase(Caret, end - Caret);
}

void Keyboard::Type(std::string_view text)
{
    RightCaret();
    std::string taken;
    while (!text.empty())
        if (const char32_t character = TakeCharacter(text); Takes(character))
            AppendCharacter(taken, character);
    if (LongestText > 0)
    {
        const std::size_t kept = IsAllSelected ? 0 : Utf16Length(Text);
        taken.resize(TruncateUtf16(taken, LongestText - std::min(LongestText, kept)).size());
    }
    if (taken.empty())
        return;
    EraseSelected();
    Text.insert(Caret, taken);
    Caret += taken.size();
}

bool Keyboard::EraseSelected()
{
    if (!std::exchange(IsAllSelected, false))
        return false;
    Text.clear();
    Caret = 0;
    return true;
}

void Keyboard::RightCaret()
{
    Caret = std::min(Caret, Text.size());
    if (IsInside(Text, Caret))
        Caret = Previous(Text, Caret);
}

bool Keyboard::Takes(char32_t character) const
{
    if (character == '\n')
        return m_IsMultiline;
    const bool isControl = character < ' ' || (character >= 0x7F && character < 0xA0);
    const bool isDigit = character >= '0' && character <= '9';
    const auto isOneOf = [&](std::string_view signs) { return std::ranges::find(signs, character) != signs.end(); };
    switch (m_Kind)
    {
    case KeyboardKind::Alphanumeric:
        return isDigit || IsLetter(character);
    case KeyboardKind::Email:
        return isDigit || (character < 0x80 && IsLetter(character)) || isOneOf(EMAIL_SIGNS);
    case KeyboardKind::Number:
        return isDigit || isOneOf(NUMBER_SIGNS);
    default:
        return !isControl;
    }
}
