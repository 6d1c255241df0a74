#include "avatar/body/BoneCollider.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/world/ModelRenderer.h"

void BoneCollider::OnCreate()
{
    ModelCollider::OnCreate();
    Bone = Object().Name;
    SetModel(Object().GetAbove<ModelRenderer>()->GetModel());
}

COMPONENT(BoneCollider)
