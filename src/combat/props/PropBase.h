#pragma once

#include "combat/bullets/IDamageable.h"
#include "engine/scene/SceneObject.h"

/// A thing of the map that the room knows by an id. Whenever it is enabled, it is as good as new.
class PropBase : public Component, public IDamageable
{
public:
    int32_t Id = 0; ///< follows from its place if it is part of the map, else the room gives it
    int32_t Health = 0;

    /// Its kind in the catalogue.
    virtual std::string_view PropId() const = 0;

    /// Whether it goes through stages that the HUD shows.
    virtual bool IsStaged() const { return false; }

    /// What else a room has to know of it.
    virtual std::string Value() const { return {}; }

    void OnHit() override;

    /// The room has counted damage to it, or declared it destroyed.
    virtual void ReceiveDamage(int32_t damage) { Health -= damage; }
    virtual void BeDestroyed() {}

    /// Shows it with full health.
    virtual void Reset();

    /// Hides it, and gives it back to its pool if asked to.
    virtual void Deactivate(bool recycle);

    /// Takes the id that follows from its place, and gives it.
    int32_t GetStaticId();

    DESCRIBE_AFTER(Component, PropBase)

protected:
    void OnEnable() override;

    bool m_IsActive = false;
};
