#include "engine/render/world/WorldPainter.h"

#include "engine/render/FrameBuffer.h"
#include "engine/render/Graphics.h"
#include "engine/render/world/Culling.h"
#include "engine/render/world/Frustum.h"

#include <epoxy/gl.h>

static constexpr int PATTERN_SIDE = 512; ///< in pixels
static constexpr int PATTERN_LEVELS = 8;
static constexpr int PATTERN_COUNT = static_cast<int>(MaterialPattern::Stripes) + 1;

static constexpr float OVERLAY_DEPTH = 0.05f; ///< the share of all depths that overlays have, nearer than any wall
static constexpr float LOWEST_SEA = -100;     ///< in metres, below which there is none

static constexpr float KNEE_HEIGHT = 0.5f; ///< in metres above its foot, from where a model's floor is sought
static constexpr float FLOOR_REACH = 5;
static constexpr float SHADOW_REACH = 45; ///< from the eye, beyond which shadows are too thin to be seen
static constexpr float BLOB_HEIGHT = 0.015f;
static constexpr Colour BLOB{0, 0.07f, 0.18f, 0.65f};

static bool IsSolid(const DrawnModel* model)
{
    return model->Tint.a >= 1;
}

/// From here on, pixels that are drawn get this mark: a marked one takes neither highlights nor shadows.
static void Mark(bool isMarked)
{
    glStencilFunc(GL_ALWAYS, isMarked, 0xFF);
    glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
}

/// From here on, only unmarked pixels are drawn, and each only once.
static void DrawUnmarkedOnce()
{
    glStencilFunc(GL_EQUAL, 0, 0xFF);
    glStencilOp(GL_KEEP, GL_KEEP, GL_INCR);
}

static void BeginSolids(const FrameBuffer& target, const Colour& background)
{
    target.Clear(background);
    glEnable(GL_DEPTH_TEST);
    glEnable(GL_STENCIL_TEST);
    glEnable(GL_CULL_FACE);
    glDepthFunc(GL_LEQUAL);
}

static void BeginBlending()
{
    glDepthMask(false);
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
}

/// Leaves the graphics library as others expect it.
static void End()
{
    glDepthMask(true);
    glDepthRangef(0, 1);
    glDisable(GL_DEPTH_TEST);
    glBindVertexArray(0);
    glActiveTexture(GL_TEXTURE0);
}

WorldPainter::WorldPainter()
{
    m_MissingPatterns.Add([this] {
        BindTexture(TextureUnit::Patterns, GL_TEXTURE_2D_ARRAY, m_Patterns.Id());
        glTexStorage3D(GL_TEXTURE_2D_ARRAY, PATTERN_LEVELS, GL_RGBA8, PATTERN_SIDE, PATTERN_SIDE, PATTERN_COUNT);
        SetSampling(GL_TEXTURE_2D_ARRAY, GL_LINEAR_MIPMAP_NEAREST, GL_REPEAT);
    });
    m_MissingPatterns.Add([this] { m_Pattern.Use(); });
    for (int layer = 0; layer < PATTERN_COUNT; ++layer)
        m_MissingPatterns.Add([=, this] { PaintPattern(layer); });
}

bool WorldPainter::Prepare(Stage* stage, double seconds)
{
    glDisable(GL_BLEND);
    m_View.Clear();
    return m_MissingPatterns.GoOn(seconds) && (!stage || stage->Prepare(m_Models.Flat, seconds));
}

void WorldPainter::PaintPattern(int layer) const
{
    const auto bind = [&](unsigned target, const GraphicsObject& frame, int level) {
        glBindFramebuffer(target, frame.Id());
        glFramebufferTextureLayer(target, GL_COLOR_ATTACHMENT0, m_Patterns.Id(), level, layer);
    };
    const GraphicsObject larger(GraphicsObject::Kind::Frame), smaller(GraphicsObject::Kind::Frame);
    bind(GL_FRAMEBUFFER, larger, 0);
    glViewport(0, 0, PATTERN_SIDE, PATTERN_SIDE);
    m_Pattern.Use();
    m_Pattern.Set("u_Layer", static_cast<float>(layer));
    m_Pattern.DrawSquare();
    for (int level = 1, side = PATTERN_SIDE; level < PATTERN_LEVELS; ++level, side /= 2)
    {
        bind(GL_READ_FRAMEBUFFER, larger, level - 1);
        bind(GL_DRAW_FRAMEBUFFER, smaller, level);
        glBlitFramebuffer(0, 0, side, side, 0, 0, side / 2, side / 2, GL_COLOR_BUFFER_BIT, GL_LINEAR);
    }
}

void WorldPainter::Draw(std::span<const WorldDrawing> drawings, const FrameBuffer& target, const Colour& background)
{
    const auto& main = drawings.front();
    auto& stage = main.Scenery ? *main.Scenery : m_BareStage;
    const auto lookThrough = [&](const WorldDrawing& camera) {
        m_View.Set(camera, main, stage);
        &camera == &main ? glDepthRangef(OVERLAY_DEPTH, 1) : glDepthRangef(0, OVERLAY_DEPTH);
    };
    Prepare(&stage);

    BeginSolids(target, background);
    for (const auto& overlay : drawings.subspan(1))
    {
        lookThrough(overlay);
        DrawSolids(FindSeen(overlay), true);
    }
    const auto seen = FindSeen(main);
    lookThrough(main);
    DrawSolids(seen, false);
    DrawScenery(main);

    BeginBlending();
    DrawHighlights(seen);
    DrawShadows(main, seen);
    DrawTranslucent(main, seen);
    for (const auto& overlay : drawings.subspan(1))
    {
        lookThrough(overlay);
        DrawTranslucent(overlay, FindSeen(overlay));
    }
    End();
    m_Models.FreeUnused();
}

void WorldPainter::DrawSolids(const Models& models, bool isOverlay)
{
    for (const auto* model : models)
        if (IsSolid(model))
        {
            Mark(isOverlay || model->Highlight);
            m_Models.Draw(*model);
        }
}

void WorldPainter::DrawScenery(const WorldDrawing& drawing) const
{
    if (!drawing.Scenery)
        return;
    Mark(false);
    glFrontFace(GL_CW);
    const bool isCalm = drawing.Lamp.Amount == glm::vec3(0) && drawing.Grading == glm::mat4(1);
    const auto& shaders = isCalm ? m_Calm : m_Lively;
    shaders.Scenery.Use();
    drawing.Scenery->Draw(Frustum(drawing.View()), drawing.EyePosition());
    if (drawing.Scenery->Place.Weather.WaterLevel > LOWEST_SEA)
        shaders.Water.DrawSquare();
    shaders.Sky.DrawSquare();
}

void WorldPainter::DrawHighlights(const Models& models)
{
    DrawUnmarkedOnce();
    glDepthFunc(GL_GREATER);
    for (const auto* model : models)
        if (model->Highlight)
            m_Models.DrawHighlight(*model);
    glDepthFunc(GL_LEQUAL);
}

void WorldPainter::DrawShadows(const WorldDrawing& drawing, const Models& models)
{
    SpriteList blobs;
    for (const auto* model : models)
    {
        const auto foot = model->Foot;
        const bool isCast = model->CastsShadow && Graphics::HasShadows && drawing.Scenery && IsSolid(model);
        if ((!isCast && model->BlobRadius <= 0) || glm::distance(foot, drawing.EyePosition()) > SHADOW_REACH)
            continue;
        const auto knee = foot + glm::vec3(0, KNEE_HEIGHT, 0);
        const auto floor = drawing.Scenery ? drawing.Scenery->FloorBelow(knee, FLOOR_REACH) : foot.y;
        if (!floor)
            continue;
        if (isCast)
            m_Models.DrawShadow(*model, *floor);
        if (const float radius = model->BlobRadius; radius > 0)
            blobs.Add({foot.x, *floor + BLOB_HEIGHT, foot.z}, {radius, 0, 0}, {0, 0, radius},
                      {SpriteShape::Puff, BLOB.Faded(1 - std::max(foot.y - *floor, 0.0f) / FLOOR_REACH)});
    }
    glDisable(GL_STENCIL_TEST);
    glDisable(GL_CULL_FACE);
    m_Sprites.Draw(blobs);
    m_Sprites.Draw(drawing.Marks);
}

void WorldPainter::DrawTranslucent(const WorldDrawing& drawing, const Models& models)
{
    glEnable(GL_CULL_FACE);
    for (std::size_t i = models.size(); i-- > 0;)
        if (!IsSolid(models[i]))
            m_Models.Draw(*models[i]);
    glDisable(GL_CULL_FACE);
    m_Sprites.Draw(drawing.Sprites);
    for (const auto& sign : drawing.Signs)
        m_Sprites.Draw(sign);
}
