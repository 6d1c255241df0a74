#pragma once

#include "engine/audio/AudioClip.h"
#include "engine/base/Event.h"
#include "engine/scene/Template.h"

/// Something that lies in a match to be picked up. The room says who gets it.
class Pickup : public Component
{
public:
    int32_t Id = 0;    ///< in the room
    int32_t Value = 0; ///< how much it gives

    /// Raised when somebody picks it up.
    Event<> Triggered;

    /// Its kind in the catalogue.
    const std::string& PickupId() const { return m_PickupId; }

    /// Somebody has picked it up, or the room has taken it away; it goes back to its pool.
    void OnTrigger();
    void OnRemoved();

    /// Shows it.
    void Reset() { Object().SetActive(true); }

    DESCRIBE_AFTER(Component, Pickup, m_PickupId, m_PickupEffect, m_PickupSound, m_RemovedEffect, m_RemovedSound,
                   Triggered, Reset)

private:
    void ShowEffect(const Asset<Template>& effect, const Asset<AudioClip>& sound) const;

    std::string m_PickupId;
    Asset<Template> m_PickupEffect;
    Asset<AudioClip> m_PickupSound;
    Asset<Template> m_RemovedEffect;
    Asset<AudioClip> m_RemovedSound;
};
