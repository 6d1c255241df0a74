#pragma once

#include "engine/scene/Asset.h"
#include "engine/scene/Component.h"

#include <glm/glm.hpp>

class Animator;
class Image;
class Texture;
class Toggle;
class VlLocalize;

/// The button of a page in the dock. That of the open page is wider and shows its name.
class DockNavItem : public Component
{
public:
    static constexpr float NORMAL_WIDTH = 75;

    /// Makes it the button of the page at a place in the dock.
    void Setup(int index, std::string labelKey, const Asset<Texture>& icon);

    /// Lets it stand out, or not.
    void Highlight(bool isHighlighted);

    /// Its switch, and how large it is now.
    const Ref<::Toggle>& Toggle() const { return m_Toggle; }
    glm::vec2 Size() const;

    DESCRIBE_AFTER(Component, DockNavItem, m_Label, m_Icon, m_Toggle, m_HighlightWidth, m_TransformSpeed,
                   m_UseAnimation, m_Animator, OnSelect)

private:
    void OnUpdate() override;

    void OnSelect(bool isOn);
    bool IsAnimated() const { return m_UseAnimation && m_Animator; }

    Ref<VlLocalize> m_Label;
    Ref<Image> m_Icon;
    Ref<::Toggle> m_Toggle;
    float m_HighlightWidth = NORMAL_WIDTH;
    float m_TransformSpeed = 10; ///< the share of its way to its width that it would go in a second
    bool m_UseAnimation = false; ///< leaves its look to the parameter `Activate` of the animator
    Ref<Animator> m_Animator;

    int m_Index = 0;
    bool m_IsHighlighted = false;
};
