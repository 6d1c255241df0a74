#pragma once

#include "combat/kits/BaseDeployable.h"

class RigidBody;
struct Hit;

/// A kit that flies, and stays where it first touches something. The room hears where the local player's has landed as
/// soon as that has both landed and got its id.
class BaseThrowable : public BaseDeployable
{
public:
    Ref<RigidBody> Rigidbody;

    /// Sends it off the way that it faces.
    virtual void Throw(float force);

    // What the base says.
    void Dispose() override;
    void SetPhotonId(int32_t id) override;
    void OnDeploy(uint8_t photonNumber) override;
    void Deploy(const glm::vec3& position, const glm::vec3& rotation) override;

    DESCRIBE_AFTER(BaseDeployable, BaseThrowable)

protected:
    void OnCreate() override;

    /// When the local player's has touched something, before anybody is told where it lies.
    virtual void Settle(const Hit&) {}

private:
    void OnCollisionEnter(const Hit& contact);
    void ReportLanding() const;

    bool m_LocallyDeployed = false;
};
