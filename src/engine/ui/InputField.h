#pragma once

#include "engine/input/Keyboard.h"
#include "engine/ui/Selectable.h"

class Label;
class Rect;

/// A line in which the player types a text. The text and the caret stand at the left of one rectangle, which a mask
/// cuts off; a long text moves in it, so that the caret stays in sight. A text that the game has suggested is selected
/// as a whole when the player begins, so that he can type another one in its place.
class InputField : public Selectable
{
public:
    const std::string& Text() const { return m_Text; }
    void SetText(std::string text);

    /// What the player may type, and how many units of UTF-16; 0 is for no limit. They count when he next begins to.
    void SetKind(KeyboardKind kind);
    void SetLimit(std::size_t limit) { m_Limit = limit; }

    /// The label that is seen while the text is empty.
    const Ref<Label>& Placeholder() const { return m_Placeholder; }

    /// Selects the field and opens the keyboard for it.
    void Edit();

    Event<std::string> Changed;
    Event<std::string> Finished; ///< the player accepted the text

    DESCRIBE_AFTER(Selectable, InputField, m_Text, m_Kind, m_Limit, m_IsReadOnly, m_Label, m_Placeholder, m_Caret,
                   m_Selection, Changed, Finished)

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnPress(const Touch& touch) override;
    void OnUse() override;
    void WhileSelected() override;
    void OnDeselect() override;

private:
    void Close();
    void ShowText();

    std::string m_Text;
    KeyboardKind m_Kind = KeyboardKind::Standard;
    std::size_t m_Limit = 0;
    bool m_IsReadOnly = false;
    Ref<Label> m_Label;
    Ref<Label> m_Placeholder;
    Ref<Rect> m_Caret;
    Ref<SceneObject> m_Selection; ///< shown while all of the text is selected

    std::shared_ptr<Keyboard> m_Keyboard; ///< while the player types
    bool m_IsTyped = false;               ///< the text is the player's own
    std::size_t m_ShownCaret = 0;
    double m_LastChange = 0; ///< since when the caret blinks
    float m_CutOff = 0;      ///< how much of the text is out of sight at the left
};
