#pragma once

#include "engine/base/Steps.h"
#include "engine/render/world/ModelPainter.h"
#include "engine/render/world/SpritePainter.h"
#include "engine/render/world/Stage.h"
#include "engine/render/world/ViewBlock.h"

class FrameBuffer;

/// Draws what cameras see in a single pass: all that is solid from near to far, so that a hidden pixel is never shaded,
/// then what lies over it. It needs a display.
class WorldPainter
{
public:
    WorldPainter();

    /// Makes what is still missing to draw a stage, or any if it's null, for some time; true once all is there.
    bool Prepare(Stage* stage, double seconds = INFINITY);

    /// Fills a buffer with the first drawing; the others lie over it, in its light. Without scenery the background is
    /// this colour.
    void Draw(std::span<const WorldDrawing> drawings, const FrameBuffer& target, const Colour& background);

private:
    using Models = std::vector<const DrawnModel*>;

    void PaintPattern(int layer) const;
    void DrawSolids(const Models& models, bool isOverlay);
    void DrawScenery(const WorldDrawing& drawing) const;
    void DrawHighlights(const Models& models);
    void DrawShadows(const WorldDrawing& drawing, const Models& models);
    void DrawTranslucent(const WorldDrawing& drawing, const Models& models);

    /// What fills most of the picture. Without a moving light and a grading it takes a sixth less time.
    struct Surroundings
    {
        explicit Surroundings(std::string_view light)
            : Scenery("Scenery", {light})
            , Water("Water", {light})
            , Sky("Sky", {light})
        {
        }

        const Shader Scenery;
        const Shader Water;
        const Shader Sky;
    };

    ViewBlock m_View;
    ModelPainter m_Models;
    SpritePainter m_Sprites;
    const Surroundings m_Calm{"CALM"};
    const Surroundings m_Lively{"LIVELY"};
    const Shader m_Pattern{"Patterns"};
    GraphicsObject m_Patterns{GraphicsObject::Kind::Texture};
    Steps m_MissingPatterns;
    Stage m_BareStage;
};
