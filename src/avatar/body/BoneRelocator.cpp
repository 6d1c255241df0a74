#include "avatar/body/BoneRelocator.h"

#include "core/util/Spatial.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/world/ModelRenderer.h"

void BoneRelocator::Relocate() const
{
    for (const auto& bone : Object().Get<ModelRenderer>()->Bones())
    {
        const auto original = m_OriginalBones->Find(bone->Name);
        if (!original)
        {
            Log::Error("failed to get bone: " + bone->Name, this);
            continue;
        }
        bone->SetParent(original);
        bone->LocalPosition = {};
        bone->LocalRotation = Spatial::NO_ROTATION;
    }
}

COMPONENT(BoneRelocator)
