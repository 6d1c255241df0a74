#include "engine/physics/Colliders.h"

#include "engine/model/Skeleton.h"
#include "engine/scene/ComponentClass.h"

#include <glm/gtx/component_wise.hpp>

static constexpr float SMALLEST_SHARE = 0.15f; ///< of the room that a bone's largest solid takes, for another to count

static std::vector<ColliderShape> HullAround(std::vector<glm::vec3> points, const glm::vec3& scale)
{
    for (auto& point : points)
        point *= scale;
    const auto faces = Solid::FacesAround(points);
    if (faces.empty())
        return {};
    return {{Solid(faces)}};
}

std::vector<ColliderShape> BoxCollider::MakeShapes(const glm::vec3& scale) const
{
    std::vector<glm::vec3> corners;
    for (const float x : {-0.5f, 0.5f})
        for (const float y : {-0.5f, 0.5f})
            for (const float z : {-0.5f, 0.5f})
                corners.push_back(Centre + Size * glm::vec3(x, y, z));
    return HullAround(corners, scale);
}

std::vector<ColliderShape> SphereCollider::MakeShapes(const glm::vec3& scale) const
{
    return {{.Centre = Centre * scale, .Radius = Radius * compMax(abs(scale))}};
}

std::vector<ColliderShape> CapsuleCollider::MakeShapes(const glm::vec3& scale) const
{
    const float radius = Radius * std::max(std::abs(scale.x), std::abs(scale.z));
    const float length = std::max(Height * std::abs(scale.y) - 2 * radius, 0.0f);
    return {{.Centre = Centre * scale, .Radius = radius, .Length = length}};
}

void ModelCollider::SetModel(Asset<Model> model)
{
    m_Model = std::move(model);
    Reshape();
}

static std::vector<glm::vec3> LargeCorners(const Model& model, const std::string& boneName)
{
    const auto bone = Skeleton::Shared().Find(boneName);
    if (!bone)
        throw ArgumentError("bone", "There is no bone '" + boneName + "'");
    const auto room = [&](const Model::Body& body) {
        const bool isLimb = body.Bone == bone && !body.IsTrimming && model.Materials[body.Material].Glow == 0;
        return isLimb ? compMul(body.Shape.Box.Size()) : 0;
    };
    float largest = 0;
    for (const auto& body : model.Bodies)
        largest = std::max(largest, room(body));
    std::vector<glm::vec3> corners;
    for (const auto& body : model.Bodies)
        if (room(body) > largest * SMALLEST_SHARE)
            corners.insert(corners.end(), body.Shape.Corners.begin(), body.Shape.Corners.end());
    return corners;
}

std::vector<ColliderShape> ModelCollider::MakeShapes(const glm::vec3& scale) const
{
    if (!m_Model)
        return {};
    if (!Bone.empty())
        return HullAround(LargeCorners(*m_Model, Bone), scale);
    std::vector<ColliderShape> shapes;
    for (const auto& body : m_Model->Bodies)
        if (const auto& material = m_Model->Materials[body.Material]; body.IsTangible)
            shapes.push_back({.Hull = body.Shape.Scaled(scale),
                              .Surface = material.Surface,
                              .Colour = material.Is,
                              .IsSeen = body.IsSeen});
    return shapes;
}

COMPONENT(BoxCollider)
COMPONENT(SphereCollider)
COMPONENT(CapsuleCollider)
COMPONENT(ModelCollider)
