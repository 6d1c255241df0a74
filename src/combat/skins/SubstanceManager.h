#pragma once

#include "core/util/MonoSingleton.h"
#include "engine/base/OrderedMap.h"
#include "engine/scene/Asset.h"

#include <deque>

class ModelRenderer;
struct Skin;

/// Loads skins, one in a frame, puts them on the renderers that asked, and keeps each for as long as one wears it.
/// All paths that end with the same id lead to the same colours, so a skin looks alike from every side.
class SubstanceManager : public MonoSingleton<SubstanceManager>
{
public:
    using Renderers = std::vector<Ref<ModelRenderer>>;

    /// A skin that renderers wear or wait for.
    struct Substance
    {
        Asset<Skin> Material;
        Renderers RendererRefs; ///< each as often as it was given
        bool IsGenerated = false;
        float BuildTime = 0; ///< seconds that loading took
    };

    /// Dresses renderers in the skin at a path, at once if it is loaded. One that doesn't exist changes nothing.
    void QueueSubstance(const std::string& path, const Renderers& renderers = {});

    /// Takes note that renderers need a skin no more; they keep its look until they are given another.
    void ReleaseRenderers(const std::string& path, const Renderers& renderers);

    /// Forgets a skin.
    void DisposeSubstance(const std::string& path) { m_Substances.Erase(path); }

    /// Forgets the skins that wait to be loaded.
    void ClearQueue();

    /// Lets loading go on, or holds it.
    void SetQueueEnabled(bool isEnabled) { m_RunQueue = isEnabled; }

    /// Drops what was loaded and is no longer in use.
    static void ClearDiskCache();

    /// The skins by their paths.
    const OrderedMap<std::string, Substance>& Substances() const { return m_Substances; }

    /// Whether loading goes on, and how many paths wait for it.
    bool IsQueueRunning() const { return m_RunQueue; }
    std::size_t QueueCount() const { return m_Queue.size(); }

    /// The seconds that the present skins took to load.
    float GetTimeSpentProcessing() const;

    /// How many skins came from a cache: none does, as they all ship with the game.
    static int GetCachedSubstanceCount() { return 0; }

    DESCRIBE_AFTER(MonoSingleton, SubstanceManager)

private:
    void OnEnable() override { m_RunQueue = true; }
    void OnDisable() override { m_RunQueue = false; }
    void OnLateUpdate() override;

    static void Dress(Substance& substance);

    bool m_RunQueue = false;
    OrderedMap<std::string, Substance> m_Substances;
    std::deque<std::string> m_Queue;
};
