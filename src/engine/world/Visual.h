#pragma once

#include "engine/scene/Component.h"

struct WorldDrawing;

/// Something in the world that can be seen: while it runs, by the cameras that see the layer of its object.
class Visual : public Component
{
public:
    /// All that run now.
    static const std::vector<Visual*>& All();

    /// Adds what it looks like to the drawing of a camera.
    virtual void AddTo(WorldDrawing& drawing) const = 0;

    DESCRIBE_AFTER(Component, Visual)

protected:
    void OnEnable() override;
    void OnDisable() override;
};
