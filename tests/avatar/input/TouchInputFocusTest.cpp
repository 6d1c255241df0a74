#include "avatar/input/TouchInputFocus.h"

#include "core/GameFixture.h"
#include "engine/input/Input.h"
#include "engine/input/InputFeed.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/InputField.h"

using TouchInputFocusTest = GameFixture;

TEST_F(TouchInputFocusTest, ASelectedFieldOpensTheKeyboardAndSubmitsOnlyWhatIsAccepted)
{
    Frame::Add(FrameStep::Input, Input::BeginFrame);
    Frame::Add(FrameStep::Widgets, EventSystem::Run);
    Write("templates/Chat.yaml", "{name: Chat, components: {Canvas: }, children: [{name: Line, template: InputField, "
                                 "components: {TouchInputFocus: }}]}");
    const auto line = Resources::Load<Template>("Chat")->Instantiate()->Find("Line");
    std::vector<std::string> submitted;
    line->Get<TouchInputFocus>()->EnterSubmit.Add([&](const std::string& text) { submitted.push_back(text); });

    for (const Key key : {Key::Escape, Key::Return})
    {
        EventSystem::Select(line->Get<InputField>());
        RunFrames(2);
        ASSERT_TRUE(Keyboard::Current());
        InputFeed::Type("hello");
        InputFeed::PressKey(key);
        RunFrames(3);
        EXPECT_FALSE(Keyboard::Current());
        EventSystem::Select({});
    }
    EXPECT_EQ(submitted, std::vector<std::string>{"hello"});
}
