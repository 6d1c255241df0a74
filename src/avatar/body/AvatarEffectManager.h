#pragma once

#include "core/util/LayerUtil.h"
#include "core/util/MonoSingleton.h"
#include "engine/render/Colour.h"

class BaseAvatar;
class ModelRenderer;

/// Lets a player shine at his edges while he is invulnerable.
class AvatarEffectManager : public MonoSingleton<AvatarEffectManager>
{
public:
    /// Give the shine to all that a player wears and holds, and take it away.
    void AddEffect(const BaseAvatar& avatar) const { SetRim(avatar, m_InvincibilityRim); }
    void RemoveEffect(const BaseAvatar& avatar) const { SetRim(avatar, m_BaseRim); }

    /// The models of a player's figure or hands and of what they hold, shown or not.
    static std::vector<Ref<ModelRenderer>> GetRenderers(const BaseAvatar& avatar);

    DESCRIBE_AFTER(MonoSingleton, AvatarEffectManager, m_BaseRim, m_InvincibilityRim, m_IgnoreLayer)

private:
    void SetRim(const BaseAvatar& avatar, const Colour& rim) const;

    Colour m_BaseRim{0, 0, 0};
    Colour m_InvincibilityRim;
    Layers m_IgnoreLayer = Layers::IgnoreHighlight; ///< what lies on it never shines
};
