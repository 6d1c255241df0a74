#include "engine/input/Keyboard.h"

#include "engine/input/Input.h"
#include "engine/input/InputFeed.h"
#include "engine/scene/SceneFixture.h"

#include <variant>

using Stroke = std::variant<Key, std::string_view>;

class KeyboardTest : public SceneFixture
{
protected:
    KeyboardTest() { Frame::Add(FrameStep::Input, Input::BeginFrame); }

    static void Feed(const std::vector<Stroke>& strokes)
    {
        for (const auto& stroke : strokes)
            if (const Key* const key = std::get_if<Key>(&stroke))
                InputFeed::PressKey(*key);
            else
                InputFeed::Type(std::get<std::string_view>(stroke));
    }
};

TEST_F(KeyboardTest, KeysEditTheText)
{
    using enum Key;
    struct Case
    {
        bool IsMultiline;
        std::string_view First;
        std::vector<Stroke> Strokes;
        std::string_view Edited; ///< with a | for the caret
    };
    const Case cases[] = {
        {false, "ab", {"c", Left, Left, "é", Space}, "aé|bc"},
        {false, "aé😀b", {Left, Backspace, Backspace, Delete, Delete, Left, Backspace}, "|a"},
        {false, "aé😀b", {Home, Right, Right, Left, Delete, End, Right, Delete}, "a😀b|"},
        {false, "ab", {Up, "x", Down, "y"}, "xaby|"},
        {false, "", {"a\n\tb\x1B\x7F\xC2\x85\r"}, "ab|"},
        {true, "ab", {Left, Return, "c\r\nd"}, "a\nc\nd|b"},
        {true,
         "äb\nlong\n\nx",
         {Up, Up, Right, Right, Up, "1", Up, "2", Down, Down, Down, End, "3"},
         "2äb1\nlong\n\nx3|"},
    };
    for (const auto& [isMultiline, first, strokes, edited] : cases)
    {
        const auto keyboard = Keyboard::Open(std::string(first), KeyboardKind::Standard, isMultiline);
        Feed(strokes);
        auto text = keyboard->Text;
        EXPECT_EQ(text.insert(keyboard->Caret, "|"), edited) << first;
    }
}

TEST_F(KeyboardTest, ASelectedTextMakesRoomForWhatIsTyped)
{
    const std::pair<std::vector<Stroke>, std::string_view> cases[] = {
        {{Key::C, "cde"}, "cd"},       {{Key::Backspace}, ""}, {{Key::Delete, "c"}, "c"},
        {{Key::Left, "c", "d"}, "ab"}, {{"-"}, "ab"},          {{Key::Left, Key::Delete, "c"}, "ac"}};
    for (const auto& [strokes, edited] : cases)
    {
        const auto keyboard = Keyboard::Open("ab", KeyboardKind::Alphanumeric);
        keyboard->LongestText = 2;
        keyboard->IsAllSelected = true;
        Feed(strokes);
        EXPECT_EQ(keyboard->Text, edited);
    }
}

TEST_F(KeyboardTest, KindsAndTheLimitRefuseCharacters)
{
    struct Case
    {
        KeyboardKind Kind;
        std::size_t Longest;
        std::string_view Typed, Text;
    };
    const Case cases[] = {{KeyboardKind::Standard, 0, "a B-é٣!", "a B-é٣!"},
                          {KeyboardKind::Standard, 3, "é😀cd", "é😀"},
                          {KeyboardKind::Alphanumeric, 3, "a-b é9!x", "abé"},
                          {KeyboardKind::Email, 0, "é a.b+c@d-e.org,\n", "a.b+c@d-e.org"},
                          {KeyboardKind::Number, 0, "x-12.5 ", "-12.5"},
                          {KeyboardKind::Password, 0, "a b\n", "a b"}};
    for (const auto& [kind, longest, typed, text] : cases)
    {
        const auto keyboard = Keyboard::Open("", kind);
        keyboard->LongestText = longest;
        Feed({typed});
        EXPECT_EQ(keyboard->Text, text) << EnumName(kind);
    }
}

TEST_F(KeyboardTest, ClosesOnceForOneReason)
{
    const auto check = [](const Keyboard& keyboard, bool isDone, std::string_view text) {
        EXPECT_FALSE(keyboard.IsOpen()) << text;
        EXPECT_EQ(keyboard.IsDone(), isDone) << text;
        EXPECT_EQ(keyboard.WasCancelled(), !isDone) << text;
        EXPECT_EQ(keyboard.Text, text);
    };
    const auto accepted = Keyboard::Open("a");
    Feed({"b", Key::Return, "c"});
    check(*accepted, true, "ab");

    const auto cancelled = Keyboard::Open("c");
    Feed({"d", Key::Escape, Key::Return});
    cancelled->Close();
    check(*cancelled, false, "c");

    const auto replaced = Keyboard::Open("e");
    Feed({"f"});
    auto closed = Keyboard::Open("g");
    check(*replaced, false, "e");
    Feed({"h"});
    closed->Close();
    check(*closed, true, "gh");

    closed = Keyboard::Open("dropped");
    EXPECT_EQ(Keyboard::Current(), closed);
    closed = nullptr;
    EXPECT_EQ(Keyboard::Current(), nullptr);
}

TEST_F(KeyboardTest, KeysThatTypeDoNothingElse)
{
    const auto isStill = [] {
        RunFrames(1);
        const auto isPressed = [](const EnumEntry& each) { return Input::IsHeld(static_cast<Key>(each.Value)); };
        return std::ranges::none_of(ENUM_ENTRIES<Key>, isPressed) && !Input::WasSubmitPressed() &&
               !Input::WasCancelPressed() && Input::Axis("Vertical") == 0 && Input::NavigationStep() == glm::ivec2(0);
    };
    Feed({Key::Return, Key::W});
    EXPECT_FALSE(isStill());
    const auto keyboard = Keyboard::Open("");
    Feed({Key::Return, Key::Up, Key::Space}); // the first one is still down, and repeats
    EXPECT_TRUE(isStill());
    EXPECT_TRUE(keyboard->IsOpen());

    InputFeed::ReleaseKey(Key::Return);
    InputFeed::ReleaseKey(Key::W);
    RunFrames(1);
    Feed({Key::Return, Key::Return});
    EXPECT_TRUE(keyboard->IsDone());
    EXPECT_TRUE(isStill());

    InputFeed::ReleaseKey(Key::Return);
    Feed({Key::Return});
    EXPECT_FALSE(isStill());
}
