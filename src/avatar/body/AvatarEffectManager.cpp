#include "avatar/body/AvatarEffectManager.h"

#include "avatar/body/FPSHands.h"
#include "avatar/players/BaseAvatar.h"
#include "engine/scene/ComponentClass.h"
#include "engine/world/ModelRenderer.h"

std::vector<Ref<ModelRenderer>> AvatarEffectManager::GetRenderers(const BaseAvatar& avatar)
{
    auto renderers = avatar.Object().GetAllBelow<ModelRenderer>(Which::All);
    if (avatar.FPSHands)
        std::ranges::copy(avatar.FPSHands->Object().GetAllBelow<ModelRenderer>(Which::All),
                          std::back_inserter(renderers));
    return renderers;
}

void AvatarEffectManager::SetRim(const BaseAvatar& avatar, const Colour& rim) const
{
    for (const auto& renderer : GetRenderers(avatar))
        if (renderer->Object().Layer != LayerUtil::GetLayer(m_IgnoreLayer))
            renderer->Rim = rim;
}

COMPONENT(AvatarEffectManager)
