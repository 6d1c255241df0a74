#pragma once

#include "engine/render/Area.h"
#include "engine/render/FrameBuffer.h"
#include "engine/render/world/WorldPainter.h"

#include <list>

/// Brings drawings of the world onto the display's frame or into pictures, with the size and the samples that Graphics
/// asks for. Of several drawings the first is the main one, and the others lie over it.
class WorldRenderer
{
public:
    /// The one of the present display; raises InvalidOperation when there is none.
    static WorldRenderer& Shared();

    /// Does what the first pictures would else wait for, and those of a stage unless it's null. It goes on for some
    /// time, or at least by one step; true once all is done.
    bool Prepare(Stage* stage, double seconds);

    /// Fills the frame.
    void Draw(std::span<const WorldDrawing> drawings, const Colour& background);

    /// Lays a drawing over an area of the frame as far as that lies in another one, both in the frame's pixels.
    void DrawInset(const WorldDrawing& drawing, const Area& area, const Area& visible, const Colour& tint);

    /// Makes a picture with smooth edges; without scenery its background is clear.
    Picture TakePicture(std::span<const WorldDrawing> drawings, glm::ivec2 size);

private:
    WorldRenderer();

    /// Where drawings go that the frame can't take as they are.
    struct Sheet
    {
        FrameBuffer Sampled;
        FrameBuffer Pixels;
        uint32_t LastFrame = 0;
    };

    /// The sheet for insets of a size: several are shown at once, and none should need new buffers in every frame.
    Sheet& InsetOf(glm::ivec2 size);

    /// Frees the sheets of insets that are no longer shown.
    void FreeInsets();

    const FrameBuffer& DrawOn(Sheet& sheet, std::span<const WorldDrawing> drawings, glm::ivec2 size, int samples,
                              const Colour& background);

    WorldPainter m_Painter;
    const Shader m_Copy{"Copy"};
    Sheet m_Whole;
    std::list<Sheet> m_Insets;
    Steps m_WarmUp;
};
