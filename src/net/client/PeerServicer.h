#pragma once

#include "engine/scene/Component.h"

#include <functional>

/// Lends its place in every frame to something that isn't a component, such as a peer that must be serviced.
class PeerServicer : public Component
{
public:
    std::function<void()> Service; ///< may be none

    DESCRIBE_AFTER(Component, PeerServicer)

private:
    void OnUpdate() override;
};
