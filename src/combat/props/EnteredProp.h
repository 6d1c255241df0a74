#pragma once

#include "combat/props/PropBase.h"

/// A prop whose first collider is a volume that the local player walks into.
class EnteredProp : public PropBase
{
public:
    DESCRIBE_AFTER(PropBase, EnteredProp)

protected:
    void OnCreate() override;

    /// When he has come, and when he has left.
    virtual void OnPlayerEnter() = 0;
    virtual void OnPlayerExit() = 0;
};
