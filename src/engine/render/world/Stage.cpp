#include "engine/render/world/Stage.h"

#include "engine/base/Steps.h"
#include "engine/render/world/Frustum.h"
#include "engine/render/world/Mesh.h"
#include "engine/render/world/Shader.h"

#include <epoxy/gl.h>
#include <glm/gtc/matrix_transform.hpp>

static constexpr int SHADOW_SIDE = 2048; ///< in pixels

using ShadowMap = std::unique_ptr<const GraphicsObject>;

/// That of a stage that is gone: to make one takes a whole frame.
static ShadowMap& SpareShadow()
{
    static auto* s_Spare = new ShadowMap; // outlives all stages
    return *s_Spare;
}

struct Stage::Uploaded
{
    std::optional<Mesh> Parts;
    ShadowMap Shadow;
    GraphicsObject Grid{GraphicsObject::Kind::Texture};
    Steps Missing;
};

/// The sun's view that just holds the setting's box.
static glm::mat4 FitShadow(const Setting& setting)
{
    if (!setting.Parts)
        return glm::mat4(1);
    const auto toSun = setting.Light->ToSun;
    const glm::vec3 up = toSun.y > 0.99f ? glm::vec3(0, 0, 1) : glm::vec3(0, 1, 0);
    const auto turn = glm::lookAtLH(toSun, glm::vec3(0), up);
    const Bounds box{setting.Low, setting.High};
    const auto half = glm::mat3(glm::abs(turn[0]), glm::abs(turn[1]), glm::abs(turn[2])) * box.Size() / 2.0f;
    const glm::vec3 centre = turn * glm::vec4(box.Centre(), 1);
    return glm::translate(glm::scale(glm::mat4(1), 1.0f / half), -centre) * turn;
}

Stage::Stage(Setting setting) : Place(std::move(setting)), ToShadow(FitShadow(Place)), m_Grid(Place.SoftLight) {}

Stage::~Stage()
{
    if (Place.Parts && m_Uploaded)
        SpareShadow() = std::move(m_Uploaded->Shadow);
}

std::optional<float> Stage::FloorBelow(const glm::vec3& point, float reach) const
{
    std::optional<float> floor;
    const Bounds way{point - glm::vec3(0, reach, 0), point};
    for (const auto& body : Place.Parts->Bodies)
        if (body.IsTangible && body.Shape.Box.Meets(way))
            if (const auto entry = body.Shape.Enter(point, {0, -1, 0}, reach))
            {
                reach = entry->Distance;
                floor = point.y - reach;
            }
    return floor;
}

bool Stage::Prepare(const Shader& flat, double seconds)
{
    if (!m_Uploaded || !m_Uploaded->Grid.IsAlive())
        AddSteps(flat);
    if (!m_Uploaded->Missing.GoOn(seconds))
        return false;
    BindTexture(TextureUnit::Shadow, GL_TEXTURE_2D, m_Uploaded->Shadow->Id());
    BindTexture(TextureUnit::Grid, GL_TEXTURE_3D, m_Uploaded->Grid.Id());
    return true;
}

void Stage::AddSteps(const Shader& flat)
{
    m_Uploaded = std::make_unique<Uploaded>();
    auto& missing = m_Uploaded->Missing;
    missing.Add([this] { MakeShadowMap(); });
    if (Place.Parts)
        missing.Add([this] { m_Uploaded->Parts.emplace(*Place.Parts, nullptr); });
    missing.Add([this, &flat] { CastShadows(flat); });
    missing.Add([this] { UploadGrid(); });
}

void Stage::MakeShadowMap() const
{
    auto& shadow = m_Uploaded->Shadow;
    if (Place.Parts)
        shadow = std::move(SpareShadow());
    if (shadow && shadow->IsAlive())
        return;
    shadow = std::make_unique<GraphicsObject>(GraphicsObject::Kind::Texture);
    const int side = Place.Parts ? SHADOW_SIDE : 1;
    BindTexture(TextureUnit::Shadow, GL_TEXTURE_2D, shadow->Id());
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_DEPTH_COMPONENT16, side, side);
    SetSampling(GL_TEXTURE_2D, GL_LINEAR, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
}

void Stage::CastShadows(const Shader& flat) const
{
    const int side = Place.Parts ? SHADOW_SIDE : 1;
    const GraphicsObject frame(GraphicsObject::Kind::Frame);
    glBindFramebuffer(GL_FRAMEBUFFER, frame.Id());
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, m_Uploaded->Shadow->Id(), 0);
    glViewport(0, 0, side, side);
    glClear(GL_DEPTH_BUFFER_BIT);
    if (!Place.Parts)
        return;

    glEnable(GL_DEPTH_TEST);
    glEnable(GL_SCISSOR_TEST); // the rim stays empty, so that all beside the box lies in the sun
    glScissor(1, 1, side - 2, side - 2);
    flat.Use();
    flat.Set("u_Bones", std::span(&ToShadow, 1));
    m_Uploaded->Parts->Draw();
    glDisable(GL_SCISSOR_TEST);
    glDisable(GL_DEPTH_TEST);
}

void Stage::UploadGrid()
{
    if (!m_Grid)
        m_Grid = Place.Parts ? std::make_shared<const LightGrid>(*Place.Parts, Bounds{Place.Low, Place.High})
                             : std::make_shared<const LightGrid>();
    const auto size = m_Grid->Size;
    BindTexture(TextureUnit::Grid, GL_TEXTURE_3D, m_Uploaded->Grid.Id());
    glTexImage3D(GL_TEXTURE_3D, 0, GL_RGBA8, size.x, size.y, size.z, 0, GL_RGBA, GL_UNSIGNED_BYTE,
                 m_Grid->Cells.data());
    SetSampling(GL_TEXTURE_3D, GL_LINEAR, GL_CLAMP_TO_EDGE);
}

// Sorted by their far sides, so that the ground comes after what stands on it: a hidden pixel is never shaded.
void Stage::Draw(const Frustum& frustum, const glm::vec3& eye) const
{
    const auto& parts = *Place.Parts;
    std::vector<std::pair<float, const Model::Piece*>> seen;
    for (const auto& piece : parts.Pieces)
        if (frustum.Meets(piece.Box))
            seen.emplace_back(glm::distance(piece.Box.Centre(), eye) + glm::length(piece.Box.Size()) / 2, &piece);
    std::ranges::sort(seen);
    std::vector<uint32_t> indices;
    indices.reserve(parts.Indices.size());
    for (const auto& [distance, piece] : seen)
        indices.insert(indices.end(), &parts.Indices[piece->First], &parts.Indices[piece->First] + piece->Count);
    m_Uploaded->Parts->Draw(indices);
}
