#pragma once

#include "engine/render/world/Setting.h"
#include "engine/world/Visual.h"

class Stage;

/// All of a map that stands still: its parts with their colliders, their light and shadows, the sky and the water. It
/// lies in the world's own space, wherever its object is.
class Scenery : public Visual
{
public:
    /// Takes the place of what it has shown so far.
    void Show(Setting setting);
    void Show(std::shared_ptr<Stage> stage);

    void AddTo(WorldDrawing& drawing) const override;

    DESCRIBE_AFTER(Visual, Scenery, m_Setting)

private:
    void OnCreate() override;

    void Build();

    Setting m_Setting;
    std::shared_ptr<Stage> m_Stage;
    Ref<SceneObject> m_Colliders;
    bool m_IsBuilt = false;
};
