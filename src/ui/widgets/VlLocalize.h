#pragma once

#include "engine/scene/Component.h"

/// Shows the text of a key in the label on its object. Without a key, the label keeps its own text.
class VlLocalize : public Component
{
public:
    /// Shows the text of another key.
    void SetKey(std::string key);

    /// Looks the text up again, as after a change of the language.
    void ForceLocalize() const;

    DESCRIBE_AFTER(Component, VlLocalize, m_Key)

private:
    void OnEnable() override;

    std::string m_Key;
};
