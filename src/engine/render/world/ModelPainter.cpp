#include "engine/render/world/ModelPainter.h"

#include "engine/scene/Time.h"

#include <epoxy/gl.h>

static constexpr uint32_t KEPT_FRAMES = 3600;

/// A colour as an amount of light; squaring stands in for the screen's curve.
static glm::vec3 LightOf(const Colour& colour)
{
    const glm::vec3 shown(colour.r, colour.g, colour.b);
    return shown * shown;
}

static const Skin* SkinOf(const DrawnModel& model)
{
    return model.Colours ? &*model.Colours : nullptr;
}

static void Place(const Shader& shader, const DrawnModel& model)
{
    const bool isMirrored = glm::determinant(model.Bones.front()) < 0;
    glFrontFace(isMirrored ? GL_CCW : GL_CW);
    shader.Use();
    shader.Set("u_Bones", std::span(model.Bones).first(std::min(model.Bones.size(), Shader::MOST_BONES)));
}

ModelPainter::Kept::Kept(const DrawnModel& model)
    : Shape(model.Shape)
    , Colours(model.Colours)
    , Triangles(*model.Shape, SkinOf(model))
{
}

void ModelPainter::Draw(const DrawnModel& model)
{
    const auto& mesh = MeshOf(model);
    const auto& shader = mesh.IsPatterned() ? m_Patterned : m_Plain;
    Place(shader, model);
    shader.Set("u_Tint", LightOf(model.Tint));
    shader.Set("u_Emission", LightOf(model.Emission));
    shader.Set("u_OwnRim", LightOf(model.Rim));
    shader.Set("u_PatternPlace", model.PatternPlace);
    shader.Set("u_Opacity", std::clamp(model.Tint.a, 0.0f, 1.0f));
    mesh.Draw();
}

void ModelPainter::DrawHighlight(const DrawnModel& model)
{
    const auto& colour = *model.Highlight;
    Place(Flat, model);
    Flat.Set("u_Colour", glm::vec4(colour.r, colour.g, colour.b, 1) * colour.a);
    MeshOf(model).Draw();
}

void ModelPainter::DrawShadow(const DrawnModel& model, float floor)
{
    Place(m_Cast, model);
    m_Cast.Set("u_Floor", floor);
    MeshOf(model).Draw();
}

void ModelPainter::FreeUnused()
{
    std::erase_if(m_Meshes, [](const auto& entry) { return Time::Frame - entry.second.LastFrame > KEPT_FRAMES; });
}

const Mesh& ModelPainter::MeshOf(const DrawnModel& model)
{
    auto& kept = m_Meshes.try_emplace({&*model.Shape, SkinOf(model)}, model).first->second;
    kept.LastFrame = Time::Frame;
    return kept.Triangles;
}
