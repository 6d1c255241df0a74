#pragma once

#include "engine/base/OrderedMap.h"
#include "net/protocol/PlayerModels.h"

class BaseAvatar;

/// The effects that are in force on a player, one for each source, and what they do to him.
class AvatarEffects
{
public:
    explicit AvatarEffects(BaseAvatar& avatar) : m_Avatar(avatar) {}

    /// Puts an effect in force, in the place of an earlier one from its source.
    void Begin(const PhotonActiveEffect& effect);

    /// Ends the effect of a source, if there is one; or all.
    void End(std::string source);
    void EndAll();

    /// Ends the protection that a respawn gives.
    void EndInvulnerability();

    /// Whether such an effect is in force.
    bool Has(EffectType effect) const;

    /// While the player is invulnerable, lets all his models shine, or stops that before one goes back to its pool.
    void ShowInvulnerability(bool isShown) const;

    /// Lets the time of a frame pass.
    void Update();

private:
    BaseAvatar& m_Avatar;
    OrderedMap<std::string, EffectType> m_Effects; ///< by their sources
    std::optional<float> m_InvulnerabilityTimer;   ///< seconds left
};
