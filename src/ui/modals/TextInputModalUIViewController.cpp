/*
 * Takes one question for a text from ShowModal to its callback. OnOkPressed feeds the field's text
 * to OnEditFinished, which checks it: a mismatch shows the message in the error colour and puts
 * the player back into the field, a match closes the view and hands the text over. m_HadError
 * tells OnValueChange when there is a message to clear away.
 */
#include "ui/modals/TextInputModalUIViewController.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"

void TextInputModalUIViewController::ShowModal(std::string mainLabelText, std::string subTitleLabelText,
                                               EditFinished onEditFinished, std::string defaultTextFieldContents,
                                               std::string_view validRegex, std::string validationFailMsg,
                                               KeyboardKind contentType)
{
    m_Regex = Regex(validRegex);
    m_SubTitle = std::move(subTitleLabelText);
    m_ValidationFailMessage = std::move(validationFailMsg);
    m_OnEditFinished = std::move(onEditFinished);
    m_HadError = false;

    m_MainLabel->SetText(std::move(mainLabelText));
    ShowSubTitle(m_SubTitle, m_DefaultColor);
    m_InputField->SetText(std::move(defaultTextFieldContents));
    m_InputField->SetKind(contentType);
    Open();
}

void TextInputModalUIViewController::ShowSubTitle(const std::string& text, const Colour& colour) const
{
    m_SubTitleLabel->SetText(text);
    m_SubTitleLabel->SetTint(colour);
    m_SubTitleLabel->Object().SetActive(!text.empty()); // else it leaves a hole
}

void TextInputModalUIViewController::OnCreate()
{
    BaseUIViewController::OnCreate();
    // Read before an error tints the label, since ShowSubTitle overwrites the colour.
    m_DefaultColor = m_SubTitleLabel->Tint();
}

void TextInputModalUIViewController::OnOpenFinish()
{
    BaseUIViewController::OnOpenFinish();
    m_InputField->Edit();
}

void TextInputModalUIViewController::OnEditFinished(const std::string& value)
{
    m_HadError = !m_Regex.Matches(value);
    if (m_HadError)
    {
        // With the subtitle "Name" and the message "Too short" the label shows two lines; without
        // a subtitle the message stands alone, with no empty line above.
        const auto above = m_SubTitle.empty() ? "" : m_SubTitle + "\n";
        ShowSubTitle(above + m_ValidationFailMessage, m_ErrorColor);
        return m_InputField->Edit();
    }
    Close(); // first, since the receiver may ask for another text
    // Emptied before the call, so that a second report of the same text hands over nothing.
    if (const auto onEditFinished = std::exchange(m_OnEditFinished, {}))
        onEditFinished(value);
}

void TextInputModalUIViewController::OnValueChange()
{
    // The exchange lets only the first change after an error redraw the subtitle.
    if (std::exchange(m_HadError, false))
        ShowSubTitle(m_SubTitle, m_DefaultColor);
}

void TextInputModalUIViewController::OnOkPressed()
{
    OnEditFinished(std::string(m_InputField->Text())); // a copy, since the receiver may ask for another text
}

COMPONENT(TextInputModalUIViewController)
