#pragma once

/// What a bullet, a blade or a claw can hit. The component lies on the object of the collider.
class IDamageable
{
public:
    virtual ~IDamageable() = default;

    /// The local player has hit it; it tells whom that concerns.
    virtual void OnHit() = 0;
};
