#pragma once

#include "engine/scene/Component.h"

class Image;
class VlLocalize;

/// Shows what the login waits for, and how far it has come.
class LoginProgressUIItem : public Component
{
public:
    DESCRIBE_AFTER(Component, LoginProgressUIItem, m_Text, m_Bar)

private:
    void OnLateUpdate() override;

    Ref<VlLocalize> m_Text;
    Ref<Image> m_Bar;
};
