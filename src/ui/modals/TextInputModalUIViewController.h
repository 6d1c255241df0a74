#pragma once

#include "engine/base/Regex.h"
#include "engine/input/Keyboard.h"
#include "engine/render/Colour.h"
#include "ui/views/BaseUIViewController.h"

class InputField;
class Label;

/// Asks the player for a text, which may have to be of a certain form.
class TextInputModalUIViewController : public BaseUIViewController<TextInputModalUIViewController>
{
public:
    using EditFinished = std::function<void(const std::string& value)>;

    /// Asks for a text and hands it over once it has a match of the pattern somewhere; until then the player reads what
    /// is wrong with it. Nothing is handed over when he gives up.
    void ShowModal(std::string mainLabelText, std::string subTitleLabelText, EditFinished onEditFinished,
                   std::string defaultTextFieldContents = {}, std::string_view validRegex = {},
                   std::string validationFailMsg = {}, KeyboardKind contentType = KeyboardKind::Standard);

    DESCRIBE_AFTER(BaseUIViewController, TextInputModalUIViewController, m_MainLabel, m_SubTitleLabel, m_InputField,
                   m_ErrorColor, OnEditFinished, OnValueChange, OnOkPressed, OnCloseButtonPress)

private:
    bool NestedView() const override { return false; }
    void OnCreate() override;
    void OnOpenFinish() override;

    void ShowSubTitle(const std::string& text, const Colour& colour) const;
    void OnEditFinished(const std::string& value);
    void OnValueChange();
    void OnOkPressed();
    void OnCloseButtonPress() { Close(); }

    Ref<Label> m_MainLabel;
    Ref<Label> m_SubTitleLabel;
    Ref<InputField> m_InputField;
    Colour m_ErrorColor; ///< of the subtitle while it tells what is wrong
    Colour m_DefaultColor;

    EditFinished m_OnEditFinished;
    Regex m_Regex{""};
    std::string m_SubTitle;
    std::string m_ValidationFailMessage;
    bool m_HadError = false;
};
