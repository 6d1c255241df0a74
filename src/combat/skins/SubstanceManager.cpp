#include "combat/skins/SubstanceManager.h"

#include "engine/base/Clock.h"
#include "engine/model/Material.h"
#include "engine/scene/ComponentClass.h"
#include "engine/world/ModelRenderer.h"

void SubstanceManager::QueueSubstance(const std::string& path, const Renderers& renderers)
{
    if (path.empty())
        return Log::Error("Trying to queue empty substance!");
    if (!m_Substances.Contains(path))
    {
        if (std::ranges::find(m_Queue, path) == m_Queue.end())
            m_Queue.push_back(path);
        else
            Log::Info(path + " is already queued for loading.");
    }
    auto& substance = m_Substances[path];
    substance.RendererRefs.insert(substance.RendererRefs.end(), renderers.begin(), renderers.end());
    Dress(substance);
}

void SubstanceManager::ReleaseRenderers(const std::string& path, const Renderers& renderers)
{
    auto* const substance = m_Substances.Find(path);
    if (!substance)
        return;
    auto& wearers = substance->RendererRefs;
    for (const auto& renderer : renderers)
        if (const auto found = std::ranges::find(wearers, renderer); found != wearers.end())
            wearers.erase(found);
    if (wearers.empty())
        DisposeSubstance(path);
}

void SubstanceManager::ClearQueue()
{
    for (const auto& path : std::exchange(m_Queue, {}))
        DisposeSubstance(path);
}

void SubstanceManager::ClearDiskCache()
{
    Resources::FreeUnused();
}

float SubstanceManager::GetTimeSpentProcessing() const
{
    float seconds = 0;
    for (const auto& [path, substance] : m_Substances)
        seconds += substance.BuildTime;
    return seconds;
}

void SubstanceManager::OnLateUpdate()
{
    if (!m_RunQueue || m_Queue.empty())
        return;
    const auto path = std::move(m_Queue.front());
    m_Queue.pop_front();
    auto* const substance = m_Substances.Find(path);
    if (!substance)
        return;

    const double start = Clock::Seconds();
    substance->Material = Resources::Load<Skin>(path.substr(path.rfind('/') + 1));
    if (!substance->Material)
        return DisposeSubstance(path);
    substance->IsGenerated = true;
    substance->BuildTime = static_cast<float>(Clock::Seconds() - start);
    Dress(*substance);
}

void SubstanceManager::Dress(Substance& substance)
{
    if (!substance.IsGenerated)
        return;
    std::erase(substance.RendererRefs, nullptr);
    for (const auto& renderer : substance.RendererRefs)
        renderer->SetSkin(substance.Material);
}

COMPONENT(SubstanceManager)
