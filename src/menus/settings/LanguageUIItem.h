#pragma once

#include "engine/scene/Component.h"

class Image;
class Label;

/// The choice of a language.
class LanguageUIItem : public Component
{
public:
    /// Offers a locale.
    void Setup(std::string locale);

    /// What it offers.
    const std::string& Locale() const { return m_Locale; }

    /// Shows it as the present language, or as another.
    void SetActive(bool isCurrent);

    DESCRIBE_AFTER(Component, LanguageUIItem, m_ImageFlag, m_Text, m_ImageEnabled, m_ImageDisabled, OnButtonClicked)

private:
    void OnButtonClicked();

    Ref<Image> m_ImageFlag;
    Ref<Label> m_Text;
    Ref<SceneObject> m_ImageEnabled;
    Ref<SceneObject> m_ImageDisabled;

    std::string m_Locale;
};
