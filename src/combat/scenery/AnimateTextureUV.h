#pragma once

#include "engine/scene/Component.h"

/// Plays the pattern on its object's model as a sheet of frames: left to right, then top to bottom.
class AnimateTextureUV : public Component
{
public:
    DESCRIBE_AFTER(Component, AnimateTextureUV, m_UvAnimationTileX, m_UvAnimationTileY, m_FramesPerSecond)

private:
    void OnUpdate() override;

    int32_t m_UvAnimationTileX = 1;
    int32_t m_UvAnimationTileY = 1;
    int32_t m_FramesPerSecond = 10;
};
