#include "combat/skins/SkinWearer.h"

#include "combat/skins/SubstanceManager.h"
#include "engine/world/ModelRenderer.h"

void SkinWearer::Wear(const std::string& skinId, const std::vector<Ref<ModelRenderer>>& renderers)
{
    if (skinId == m_SkinId && renderers == m_Renderers)
        return;
    TakeOff();
    if (skinId.empty())
        return;
    m_SkinId = skinId;
    m_Renderers = renderers;
    for (const auto& renderer : renderers)
        m_OwnLooks.push_back(renderer->GetSkin());
    SubstanceManager::Instance()->QueueSubstance(Format(m_Paths, skinId), renderers);
}

void SkinWearer::TakeOff()
{
    if (m_SkinId.empty())
        return;
    if (const auto substances = SubstanceManager::Instance())
        substances->ReleaseRenderers(Format(m_Paths, m_SkinId), m_Renderers);
    for (std::size_t i = 0; i < m_Renderers.size(); ++i)
        if (m_Renderers[i])
            m_Renderers[i]->SetSkin(m_OwnLooks[i]);
    m_SkinId.clear();
    m_Renderers.clear();
    m_OwnLooks.clear();
}
