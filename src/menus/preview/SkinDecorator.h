#pragma once

#include "combat/skins/SkinWearer.h"
#include "engine/scene/Component.h"

/// Puts skins on a model that is shown in the menus. The model comes from a pool.
class SkinDecorator : public Component
{
public:
    /// Puts a skin on as soon as it is loaded, or takes it off. An empty id stands for the model's own look.
    void SetSkin(const std::string& skinId, bool isEnabled) { m_Skin.Wear(isEnabled ? skinId : "", m_Renderers); }

    /// Gives the model its own look again.
    void SetDefaultMaterial() { m_Skin.TakeOff(); }

    /// Takes the skin off, and gives the model back to its pool.
    void Dispose();

    DESCRIBE_AFTER(Component, SkinDecorator, m_Renderers)

protected:
    /// Takes one of the SkinPaths.
    explicit SkinDecorator(std::string_view paths) : m_Skin(paths) {}

    const std::vector<Ref<ModelRenderer>>& Renderers() const { return m_Renderers; }

private:
    std::vector<Ref<ModelRenderer>> m_Renderers; ///< those that take the skin
    SkinWearer m_Skin;
};
