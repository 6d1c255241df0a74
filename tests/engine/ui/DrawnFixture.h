#pragma once

#include "engine/Engine.h"
#include "engine/ui/ControlFixture.h"

/// Uses pages that are made of the shipped templates, as drawn.
class DrawnFixture : public CanvasFixture
{
protected:
    /// Begins with a scene, some frames after it has loaded.
    DrawnFixture(const std::string& scene, int frames)
    {
        Resources::AddFolder("assets");
        Resources::AddFolder("tests/assets");
        m_Engine.emplace(scene, true);
        Scenes::Load(scene);
        RunFrames(frames);
    }

    std::optional<Engine> m_Engine; ///< begins once the palette is there
};
