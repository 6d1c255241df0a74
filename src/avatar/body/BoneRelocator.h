#pragma once

#include "engine/scene/Component.h"

class ModelRenderer;

/// Lets the model on its object move with the bones of another one, as a coat does with a figure.
class BoneRelocator : public Component
{
public:
    /// Puts each bone on the other model's bone of the same name.
    void Relocate() const;

    DESCRIBE_AFTER(Component, BoneRelocator, m_OriginalBones)

private:
    Ref<ModelRenderer> m_OriginalBones;
};
