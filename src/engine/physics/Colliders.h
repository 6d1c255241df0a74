#pragma once

#include "engine/model/Model.h"
#include "engine/physics/Collider.h"

/// A box along the object's axes.
class BoxCollider : public Collider
{
public:
    glm::vec3 Centre{0};
    glm::vec3 Size{1};

    DESCRIBE_AFTER(Collider, BoxCollider, Centre, Size)

private:
    std::vector<ColliderShape> MakeShapes(const glm::vec3& scale) const override;
};

/// A ball.
class SphereCollider : public Collider
{
public:
    glm::vec3 Centre{0};
    float Radius = 0.5f;

    DESCRIBE_AFTER(Collider, SphereCollider, Centre, Radius)

private:
    std::vector<ColliderShape> MakeShapes(const glm::vec3& scale) const override;
};

/// A capsule along the object's y.
class CapsuleCollider : public Collider
{
public:
    glm::vec3 Centre{0};
    float Radius = 0.4f;
    float Height = 1.8f; ///< from tip to tip

    DESCRIBE_AFTER(Collider, CapsuleCollider, Centre, Radius, Height)

private:
    std::vector<ColliderShape> MakeShapes(const glm::vec3& scale) const override;
};

/// The tangible solids of a model, each with its material's surface; or, for the object of a bone, one hull around the
/// large solids on that bone.
class ModelCollider : public Collider
{
public:
    /// Takes another model.
    void SetModel(Asset<Model> model);

    std::string Bone;

    DESCRIBE_AFTER(Collider, ModelCollider, m_Model, Bone)

private:
    std::vector<ColliderShape> MakeShapes(const glm::vec3& scale) const override;

    Asset<Model> m_Model;
};
