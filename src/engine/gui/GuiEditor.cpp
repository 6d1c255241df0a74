/*
 * Carries what is typed on the one keyboard into the field it was opened for, both in the part
 * shown now and in the answer for the field's next call.
 */
#include "engine/gui/GuiEditor.h"

#include "engine/gui/GuiPass.h"
#include "engine/input/Keyboard.h"

void GuiEditor::Update(std::span<GuiPart> parts)
{
    if (!m_Keyboard)
        return;
    const auto field = std::ranges::find(parts, m_Field, &GuiPart::Id);
    // A field that is no longer among the parts ends its editing.
    if (field == parts.end())
        return Close();
    if (field->Text != m_Keyboard->Text)
    {
        field->Text = m_Keyboard->Text;
        GuiPass::Answer({.Part = m_Field, .Text = m_Keyboard->Text});
    }
    // Checked last, so that the final text is still taken over when the keyboard has closed.
    if (!m_Keyboard->IsOpen())
        m_Keyboard.reset();
}

void GuiEditor::Edit(const GuiPart& field, std::size_t byte)
{
    // A tap in the field being edited only moves the caret.
    if (!m_Keyboard || m_Field != field.Id)
        m_Keyboard = Keyboard::Open(field.Text, KeyboardKind::Standard, field.Kind == GuiKind::TextArea);
    m_Field = field.Id;
    m_Keyboard->Caret = byte;
}

void GuiEditor::Close()
{
    if (m_Keyboard)
        m_Keyboard->Close();
    m_Keyboard.reset();
}

std::optional<std::size_t> GuiEditor::Caret(const GuiPart& field) const
{
    return m_Keyboard && m_Field == field.Id ? std::optional(m_Keyboard->Caret) : std::nullopt;
}
