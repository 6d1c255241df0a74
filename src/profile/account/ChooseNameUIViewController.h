#pragma once

#include "ui/views/BaseUIViewController.h"

class Button;
class Image;
class InputField;
class Label;
struct WebRequestError;

/// Lets a new player replace the name that he was given, and choose a picture.
class ChooseNameUIViewController : public BaseUIViewController<ChooseNameUIViewController>
{
public:
    DESCRIBE_AFTER(BaseUIViewController, ChooseNameUIViewController, m_InputField, m_OkButton, m_HintText,
                   m_ProfileIconTexture, OnInputChanged, OnOkButtonPress, OnChooseNewProfileIcon)

private:
    void OnOpenStart() override;
    void OnCloseFinish() override;

    void OnInputChanged(const std::string& name);
    void OnOkButtonPress();
    void OnChooseNewProfileIcon();
    void OnRenamed() { Close(); }
    void OnRefused(const WebRequestError& error);

    Ref<InputField> m_InputField;
    Ref<Button> m_OkButton;
    Ref<Label> m_HintText; ///< why the name won't do
    Ref<Image> m_ProfileIconTexture;

    bool m_IsValid = false;
};
