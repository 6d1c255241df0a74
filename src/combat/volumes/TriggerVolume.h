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

/// Listens to a volume for the local player only.
std::function<void(Ref<Collider>)> OnPlayer(std::function<void()> action);
}

/// Makes the collider of its object a volume that acts on the local player.
class TriggerVolume : public Component
{
public:
    DESCRIBE_AFTER(Component, TriggerVolume)

protected:
    void OnCreate() override;

    /// When he has come, in each step of the physics that finds him inside, and when he has left.
    virtual void OnPlayerEnter() {}
    virtual void OnPlayerStay() {}
    virtual void OnPlayerExit() {}
};
