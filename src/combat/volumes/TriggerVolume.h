#pragma once

#include "engine/scene/SceneObject.h"

class Collider;

/// Who comes into trigger volumes.
namespace Visitors
{
/// Whether it is the body of the local player.
bool IsPlayer(const Ref<Collider>& visitor);

/// Whether it is the body of any player.
bool IsAnybody(const Ref<Collider>& visitor);
}

/// Makes the collider of its object a volume that acts on the local player.
class TriggerVolume : public Component
{
public:
    DESCRIBE_AFTER(Component, TriggerVolume)

protected:
    void OnCreate() override;

    /// When anything has come.
    virtual void OnTriggerEnter(Ref<Collider> visitor);

    /// When he has come, in each step of the physics that finds him inside, and when he has left.
    virtual void OnPlayerEnter() {}
    virtual void OnPlayerStay() {}
    virtual void OnPlayerExit() {}

private:
    void OnTriggerStay(Ref<Collider> visitor);
    void OnTriggerExit(Ref<Collider> visitor);
};
