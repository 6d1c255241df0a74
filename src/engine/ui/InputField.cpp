/*
 * Edits a text through a Keyboard that the field holds only while it is being typed into. Edit
 * opens it, WhileSelected brings its text over every frame, and Close lets it go. Typed and
 * assigned texts both pass through SetText, which shows the text and then raises Changed. ShowText
 * brings placeholder, label and caret in line with the state.
 */
#include "engine/ui/InputField.h"

#include "engine/base/Utf.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Label.h"
#include "engine/ui/Rect.h"

#include <cmath>

static constexpr double BLINK_SECONDS = 1; ///< half of which the caret is seen

static std::string AsDots(std::string_view text)
{
    std::string dots;
    for (; !text.empty(); TakeCharacter(text))
        dots += "•";
    return dots;
}

void InputField::SetText(std::string text)
{
    if (m_Text == text)
        return;
    m_Text = std::move(text);
    // Text that came from the keyboard counts as typed unless it was cancelled. Edit selects all
    // of a text that wasn't, so that the first key replaces it.
    m_IsTyped = m_Keyboard && m_Keyboard->Text == m_Text && !m_Keyboard->WasCancelled();
    // A text set from elsewhere while typing has to reach the keyboard, or the next WhileSelected
    // would bring the old one back.
    if (m_Keyboard && m_Keyboard->Text != m_Text)
    {
        m_Keyboard->Text = m_Text;
        m_Keyboard->Caret = m_Text.size();
    }
    ShowText();
    Changed(m_Text);
}

void InputField::SetKind(KeyboardKind kind)
{
    m_Kind = kind;
    ShowText();
}

void InputField::Edit()
{
    if (!IsUsable() || m_IsReadOnly || m_Keyboard)
        return;
    // Comes first because WhileSelected, which fetches the typed text, runs only for the selected
    // control.
    EventSystem::Select(this);
    m_Keyboard = Keyboard::Open(m_Text, m_Kind);
    m_Keyboard->LongestText = m_Limit;
    m_Keyboard->IsAllSelected = !m_IsTyped;
    ShowText();
}

void InputField::Close()
{
    if (!std::exchange(m_Keyboard, nullptr))
        return;
    if (m_Selection)
        m_Selection->SetActive(false);
    ShowText();
}

void InputField::OnEnable()
{
    Selectable::OnEnable();
    ShowText();
}

void InputField::OnDisable()
{
    Selectable::OnDisable();
    Close();
}

void InputField::OnPress(const Touch& touch)
{
    Selectable::OnPress(touch);
    if (m_Keyboard) // a second tap goes on with the text
        m_Keyboard->IsAllSelected = false;
}

void InputField::OnUse()
{
    Selectable::OnUse();
    Edit();
}

void InputField::OnDeselect()
{
    Selectable::OnDeselect();
    Close();
}

void InputField::WhileSelected()
{
    Selectable::WhileSelected();
    // The copy outlasts Close, which clears m_Keyboard: the checks below still need it, down to
    // IsDone.
    const auto keyboard = m_Keyboard;
    if (!keyboard)
        return;
    // Fetched before the check for closing, so that the last typed characters aren't lost.
    SetText(keyboard->Text);
    if (m_Keyboard != keyboard)
        return; // an answer to the change has ended this
    if (m_Selection)
        m_Selection->SetActive(keyboard->IsAllSelected);

    if (!keyboard->IsOpen() || !IsUsable())
        Close();
    else if (keyboard->Caret != m_ShownCaret)
        ShowText();
    else if (m_Caret)
        m_Caret->Object().SetActive(std::fmod(Time::Now - m_LastChange, BLINK_SECONDS) < BLINK_SECONDS / 2);
    if (keyboard->IsDone())
        Finished(m_Text);
}

void InputField::ShowText()
{
    m_ShownCaret = m_Keyboard ? m_Keyboard->Caret : 0;
    // Starts the blinking over, so the caret is seen for the first half second after each change.
    m_LastChange = Time::Now;
    if (m_Placeholder)
        m_Placeholder->SetEnabled(m_Text.empty());
    if (m_Caret)
        m_Caret->Object().SetActive(m_Keyboard != nullptr);
    if (!m_Label)
        return;

    m_Label->SetText(m_Kind == KeyboardKind::Password ? AsDots(m_Text) : m_Text);
    // The keyboard's caret counts bytes, the label's counts characters: behind "né" in UTF-8 that
    // is 3 against 2. It suits a password too, which has one dot for each character.
    const float caret = m_Label->CaretAt(CountCharacters(m_Text.substr(0, m_ShownCaret)));
    const float length = m_Label->ContentSize(0).x;
    const float view = m_Label->Frame().Outer()->Size().x - (m_Caret ? m_Caret->Size().x : 0);
    // Scrolls just far enough to show the caret: with a view of 100, a caret at 130 and no cut so
    // far, 30 is cut off and the caret stands at 100. The inner max keeps the lower bound from
    // passing the upper one, which std::clamp requires.
    m_CutOff = std::clamp(m_CutOff, caret - std::max(view, 0.0f), caret);
    // Takes back what would leave a gap behind the end, as after deleting; a text shorter than the
    // view isn't cut at all.
    m_CutOff = std::clamp(m_CutOff, 0.0f, std::max(length - view, 0.0f));
    m_Label->Frame().SetPosition({-m_CutOff, 0});
    if (m_Caret)
        m_Caret->SetPosition({caret - m_CutOff, 0});
}

COMPONENT(InputField)
