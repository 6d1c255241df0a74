#include "engine/input/InputReader.h"

#include "engine/base/Log.h"
#include "engine/input/Input.h"
#include "engine/input/InputFeed.h"
#include "engine/input/Keyboard.h"
#include "engine/render/Screen.h"
#include "engine/scene/Frame.h"

#include <SDL.h>
#include <utility>

static constexpr unsigned DEVICES = SDL_INIT_GAMECONTROLLER | SDL_INIT_SENSOR;

/// Keys by their place, so that no other layout or script changes the controls. The letters follow from A.
static constexpr std::pair<SDL_Scancode, Key> KEYS[] = {
    {SDL_SCANCODE_RETURN, Key::Return},    {SDL_SCANCODE_KP_ENTER, Key::Return},     {SDL_SCANCODE_ESCAPE, Key::Escape},
    {SDL_SCANCODE_AC_BACK, Key::Escape},   {SDL_SCANCODE_SPACE, Key::Space},         {SDL_SCANCODE_TAB, Key::Tab},
    {SDL_SCANCODE_LSHIFT, Key::LeftShift}, {SDL_SCANCODE_BACKSPACE, Key::Backspace}, {SDL_SCANCODE_DELETE, Key::Delete},
    {SDL_SCANCODE_LEFT, Key::Left},        {SDL_SCANCODE_RIGHT, Key::Right},         {SDL_SCANCODE_UP, Key::Up},
    {SDL_SCANCODE_DOWN, Key::Down},        {SDL_SCANCODE_HOME, Key::Home},           {SDL_SCANCODE_END, Key::End}};

static Key KeyAt(SDL_Scancode place)
{
    if (place >= SDL_SCANCODE_A && place <= SDL_SCANCODE_Z)
        return static_cast<Key>(static_cast<int>(Key::A) + place - SDL_SCANCODE_A);
    for (const auto& [keyPlace, key] : KEYS)
        if (place == keyPlace)
            return key;
    return Key::None;
}

/// The place on the screen of one in the window, which is given in widths and heights from the upper left corner.
static glm::vec2 OnScreen(float x, float y)
{
    return glm::vec2(x, 1 - y) * Screen::Size;
}

static void MoveMouse(unsigned window, int x, int y)
{
    glm::ivec2 size{0};
    SDL_GetWindowSize(SDL_GetWindowFromID(window), &size.x, &size.y);
    if (size.x > 0 && size.y > 0)
        InputFeed::MoveMouse(OnScreen((x + 0.5f) / size.x, (y + 0.5f) / size.y)); // the middle of the pixel
}

static void SetMouseButton(const SDL_MouseButtonEvent& event)
{
    if (!Input::IsMouseHeld())
        MoveMouse(event.windowID, event.x, event.y);
    const Key key = event.button == SDL_BUTTON_LEFT    ? Key::MouseLeft
                    : event.button == SDL_BUTTON_RIGHT ? Key::MouseRight
                                                       : Key::None;
    event.state == SDL_PRESSED ? InputFeed::PressKey(key) : InputFeed::ReleaseKey(key);
}

static void PressKey(const SDL_Keysym& key)
{
    InputFeed::PressKey(KeyAt(key.scancode));
    const auto keyboard = key.mod & KMOD_CTRL ? Keyboard::Current() : nullptr;
    if (keyboard && key.sym == SDLK_a) // the letter counts, wherever it is
        keyboard->IsAllSelected = true;
    if (!keyboard || key.scancode != SDL_SCANCODE_V)
        return;
    char* const text = SDL_GetClipboardText();
    InputFeed::Type(text);
    SDL_free(text);
}

static void TellChange(bool& state, bool newState, void (*tell)(bool))
{
    if (std::exchange(state, newState) != newState)
        tell(newState);
}

InputReader::InputReader()
{
    Screen::IsHidden = false;
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_ANDROID_TRAP_BACK_BUTTON, "1"); // else that ends the game; it is a key like Escape
    if (SDL_InitSubSystem(DEVICES) != 0)
        Log::Warning(std::string("Gamepads can't be read: ") + SDL_GetError());
    for (int device = 0; device < SDL_NumSensors() && !m_Gyroscope; ++device)
        if (SDL_SensorGetDeviceType(device) == SDL_SENSOR_GYRO)
            m_Gyroscope = SDL_SensorOpen(device);
}

InputReader::~InputReader()
{
    SDL_QuitSubSystem(DEVICES);
}

void InputReader::Read()
{
    SwitchTyping();
    if (std::exchange(m_HoldsMouse, Input::IsMouseHeld()) != Input::IsMouseHeld())
        SDL_SetRelativeMouseMode(m_HoldsMouse ? SDL_TRUE : SDL_FALSE);
    SDL_Event event;
    while (SDL_PollEvent(&event))
        Read(event);
    m_Gamepads.ReadAxes();
    ReadRotation();
    Input::BeginFrame();
}

void InputReader::SwitchTyping()
{
    const bool isActive = SDL_IsTextInputActive();
    const auto keyboard = Keyboard::Current();
    if (keyboard && m_IsTyping && !isActive)
        keyboard->PutAway(); // as a phone does when its back key is pressed
    m_IsTyping = Keyboard::Current() != nullptr;
    if (m_IsTyping != isActive)
        m_IsTyping ? SDL_StartTextInput() : SDL_StopTextInput();
}

void InputReader::Read(const SDL_Event& event)
{
    const auto& finger = event.tfinger;
    switch (event.type)
    {
    case SDL_FINGERDOWN:
        return InputFeed::PressFinger(OnScreen(finger.x, finger.y), finger.fingerId, finger.pressure);
    case SDL_FINGERMOTION:
        return InputFeed::DragFinger(OnScreen(finger.x, finger.y), finger.fingerId, finger.pressure);
    case SDL_FINGERUP:
        return InputFeed::ReleaseFinger(finger.fingerId);
    case SDL_MOUSEMOTION:
        if (Input::IsMouseHeld())
            return InputFeed::MoveMouseBy({event.motion.xrel, -event.motion.yrel});
        return MoveMouse(event.motion.windowID, event.motion.x, event.motion.y);
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
        return SetMouseButton(event.button);
    case SDL_MOUSEWHEEL:
        return InputFeed::TurnWheel(event.wheel.preciseY);
    case SDL_KEYDOWN:
        return PressKey(event.key.keysym);
    case SDL_KEYUP:
        return InputFeed::ReleaseKey(KeyAt(event.key.keysym.scancode));
    case SDL_TEXTINPUT:
        return InputFeed::Type(event.text.text);
    case SDL_CONTROLLERDEVICEADDED:
        return m_Gamepads.Add(event.cdevice.which);
    case SDL_CONTROLLERDEVICEREMOVED:
        return m_Gamepads.Remove(event.cdevice.which);
    case SDL_CONTROLLERBUTTONDOWN:
    case SDL_CONTROLLERBUTTONUP:
        return GamepadReader::SetButton(event.cbutton.button, event.cbutton.state == SDL_PRESSED);
    case SDL_WINDOWEVENT:
        return ReadWindow(event);
    }
}

void InputReader::ReadWindow(const SDL_Event& event)
{
    const uint8_t change = event.window.event;
    if (change == SDL_WINDOWEVENT_FOCUS_LOST)
        InputFeed::CancelAll();
    if (change == SDL_WINDOWEVENT_FOCUS_LOST || change == SDL_WINDOWEVENT_FOCUS_GAINED)
        TellChange(m_HasFocus, change == SDL_WINDOWEVENT_FOCUS_GAINED, Frame::Focus);

    const unsigned flags = SDL_GetWindowFlags(SDL_GetWindowFromID(event.window.windowID));
    TellChange(Screen::IsHidden, flags & (SDL_WINDOW_HIDDEN | SDL_WINDOW_MINIMIZED), Frame::Pause);
}

void InputReader::ReadRotation() const
{
    glm::vec3 rate;
    const bool hasRate = m_Gyroscope && SDL_SensorGetData(m_Gyroscope, &rate.x, 3) == 0;
    InputFeed::SetRotationRate(hasRate ? rate : m_Gamepads.RotationRate());
}
