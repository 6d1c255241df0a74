#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

class InputField;
class Keyboard;

/// Opens the on-screen keyboard as soon as the text field on its object is selected.
class TouchInputFocus : public Component
{
public:
    Event<std::string> EnterSubmit; ///< the player has accepted the text

    /// Closes the keyboard, if it is open.
    void OnEndEdit(std::string text);

    DESCRIBE_AFTER(Component, TouchInputFocus, EnterSubmit, OnEndEdit)

private:
    void OnCreate() override;
    void OnUpdate() override;
    void OnSelect() { m_WasSelected = true; }
    void OnFinished(std::string text) { EnterSubmit(text); }

    Ref<InputField> m_Input;
    bool m_WasSelected = false; ///< since the last frame
    std::weak_ptr<Keyboard> m_Keyboard;
};
