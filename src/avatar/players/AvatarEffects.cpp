/*
 * Keeps one effect per source and applies or undoes what it does to the avatar. Effects from
 * several sources can overlap, so most consequences are undone only when the last effect of that
 * kind is gone, while speed factors belong to their source. Invulnerability also runs out by a
 * timer that Update counts down.
 */
#include "avatar/players/AvatarEffects.h"

#include "avatar/body/AvatarEffectManager.h"
#include "avatar/motor/CharacterMotor.h"
#include "avatar/players/LocalAvatar.h"
#include "engine/scene/Time.h"
#include "match/flow/MultiplayerGameState.h"
#include "ui/events/UIEventManager.h"

void AvatarEffects::Begin(const PhotonActiveEffect& effect)
{
    const auto match = MultiplayerGameState::Current();
    if (!match)
        return;
    const std::string source = effect.Source.value_or("");
    // Must come before the new entry is stored: it undoes the old effect, and afterwards it would
    // remove the new one.
    End(source);
    m_Effects[source] = effect.Effect;

    const int32_t millisecondsLeft = static_cast<int32_t>(effect.FinishTime - match->RoomTime());
    // An effect that arrives late has no time left: a finish at 5000 with the room at 6200 gives 0
    // seconds, not -1.2.
    const float seconds = std::max(millisecondsLeft, 0) / 1000.0f;
    // Null for other players, whose effects must not touch the motor, as that moves the local
    // player.
    const auto local = Ref(&m_Avatar).As<LocalAvatar>();
    if (effect.Effect == EffectType::Stun && local)
        CharacterMotor::Instance()->SetMovementEnabled(false);
    if (effect.Effect == EffectType::Tracer)
        m_Avatar.SetTraceable(true);
    if (effect.Effect == EffectType::SpeedMultiplier && local)
        local->SetMovementModifier(source, effect.Magnitude);
    if (effect.Effect == EffectType::Invulnerability)
    {
        m_InvulnerabilityTimer = seconds;
        // Works only because the entry is already stored, since ShowInvulnerability checks for it.
        ShowInvulnerability(true);
    }

    const auto powerup = effect.Effect == EffectType::SpeedMultiplier    ? PowerupType::Speed
                         : effect.Effect == EffectType::DamageMultiplier ? PowerupType::Damage
                                                                         : PowerupType::None;
    // A factor of 0.5 slows the player but is not announced as a powerup.
    if (powerup != PowerupType::None && effect.Magnitude > 1)
        UIEventManager::OnPowerupReceived({m_Avatar.PhotonNumber(), powerup, seconds});
}

// Takes the source by value, because EndAll passes a key that lives in the map; a reference to it
// would dangle after the erase and is still needed below.
void AvatarEffects::End(std::string source)
{
    if (!m_Effects.Contains(source))
        return;
    const EffectType effect = m_Effects.At(source);
    // Erased before the check with Has, which would otherwise find this very entry.
    m_Effects.Erase(source);

    const auto local = Ref(&m_Avatar).As<LocalAvatar>();
    if (effect == EffectType::SpeedMultiplier && local)
        local->ClearMovementModifier(source);
    if (Has(effect)) // another source keeps it up
        return;
    if (effect == EffectType::Stun && local)
        CharacterMotor::Instance()->SetMovementEnabled(true);
    if (effect == EffectType::Tracer)
        m_Avatar.SetTraceable(false);
    if (effect == EffectType::Invulnerability)
    {
        m_InvulnerabilityTimer.reset();
        // Asks the manager directly, as ShowInvulnerability does nothing once the entry is gone.
        AvatarEffectManager::Instance()->RemoveEffect(m_Avatar);
    }
}

void AvatarEffects::EndAll()
{
    // Takes the first entry anew each time, since End erases it and would invalidate a running
    // iterator.
    while (!m_Effects.empty())
        End(m_Effects.begin()->first);
}

void AvatarEffects::EndInvulnerability()
{
    // Ends the entry under the player's own id, so the same effect from another source stays.
    if (Has(EffectType::Invulnerability))
        End(m_Avatar.CharacterState->PlayerId);
}

bool AvatarEffects::Has(EffectType effect) const
{
    return std::ranges::any_of(m_Effects, [&](const auto& entry) { return entry.second == effect; });
}

void AvatarEffects::ShowInvulnerability(bool isShown) const
{
    if (!Has(EffectType::Invulnerability))
        return;
    const auto manager = AvatarEffectManager::Instance();
    isShown ? manager->AddEffect(m_Avatar) : manager->RemoveEffect(m_Avatar);
}

void AvatarEffects::Update()
{
    if (!m_InvulnerabilityTimer)
        return;
    *m_InvulnerabilityTimer -= Time::Delta;
    if (*m_InvulnerabilityTimer > 0)
        return;
    // Cleared before the call, as End may find nothing to remove and the spent timer would then
    // fire in every frame.
    m_InvulnerabilityTimer.reset();
    EndInvulnerability();
}
