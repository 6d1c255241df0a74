#pragma once

#include "engine/scene/Asset.h"
#include "ui/views/BaseUIViewController.h"

class LanguageUIItem;
class Template;

/// Lets the player choose his language.
class LanguageUIViewController : public BaseUIViewController<LanguageUIViewController>
{
public:
    DESCRIBE_AFTER(BaseUIViewController, LanguageUIViewController, m_ItemTemplate, m_Container, OnCloseButtonPress)

private:
    void OnOpenStart() override;

    void OnCloseButtonPress() { Close(); }

    Asset<Template> m_ItemTemplate;
    Ref<SceneObject> m_Container;

    std::vector<Ref<LanguageUIItem>> m_Items;
};
