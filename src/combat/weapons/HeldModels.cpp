#include "combat/weapons/HeldModels.h"

#include "avatar/players/BaseAvatar.h"
#include "combat/effects/Highlighter.h"

std::vector<Ref<SceneObject>> HeldModels::Present() const
{
    std::vector models{Right, Left};
    std::erase(models, nullptr);
    return models;
}

void HeldModels::PutInHands(const BaseAvatar& avatar) const
{
    if (Right && Handedness != Handedness::Left && avatar.RightHand())
        Right->SetParent(avatar.RightHand());
    if (Left && Handedness != Handedness::Right && avatar.LeftHand())
        Left->SetParent(avatar.LeftHand());
}

void HeldModels::SetActive(bool isActive) const
{
    for (const auto& model : Present())
        model->SetActive(isActive);
}

void HeldModels::TakeBack(SceneObject& owner) const
{
    for (const auto& model : Present())
        model->SetParent(&owner);
    Highlighter::Remove(owner);
    LayerUtil::SetLayerRecursively(owner, Layers::Default, Layers::IgnoreHighlight);
}
