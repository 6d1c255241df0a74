#pragma once

#include "combat/skins/SkinWearer.h"
#include "engine/scene/SceneObject.h"

class Collider;
class RigidBody;

/// Something from a pool whose parts fly, fall, sink into the ground and are put together again: a dead body, or
/// fragments. A part is each object below that has a collider and a rigid body.
class LooseParts : public Component
{
public:
    DESCRIBE_AFTER(Component, LooseParts)

protected:
    struct Part
    {
        Ref<::Collider> Collider;
        Ref<RigidBody> Body;
        glm::vec3 OriginalPosition;
        glm::quat OriginalRotation;
    };

    void OnCreate() override;
    void OnDisable() override;

    /// Puts on the skin of a character; an empty id is its own look.
    void Wear(const std::string& skinId) { m_Skin.Wear(skinId, m_Renderers); }

    /// Lets gravity pull the parts.
    void Drop();

    /// Lets the parts sink through the ground, and goes back to the pool so many seconds later.
    Task Sink(float seconds);

    std::vector<Part> m_Parts;

private:
    /// Puts the parts together again, at rest and in their own look.
    void Reset();

    std::vector<Ref<ModelRenderer>> m_Renderers;
    SkinWearer m_Skin{SkinPaths::CHARACTERS};
};
