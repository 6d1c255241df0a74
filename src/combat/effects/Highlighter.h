#pragma once

#include "core/util/LayerUtil.h"
#include "core/util/MonoSingleton.h"
#include "engine/render/Colour.h"

/// Shows objects as silhouettes where the map hides them, in the colour of friend or foe.
class Highlighter : public MonoSingleton<Highlighter>
{
public:
    /// Outlines the models on and below an object, and does so no more.
    void Add(const SceneObject& object, bool isFriendly) const;
    static void Remove(const SceneObject& object);

    /// The colour of a friend or a foe.
    const Colour& GetHighlightColor(bool isFriendly) const { return isFriendly ? m_FriendPlayer : m_HostilePlayer; }

    DESCRIBE_AFTER(MonoSingleton, Highlighter, m_IgnoredObjects, m_IgnoreLayer, m_FriendPlayer, m_HostilePlayer)

private:
    void OnStart() override;

    std::vector<std::string> m_IgnoredObjects; ///< never outlined, by their names or by their layer
    Layers m_IgnoreLayer = Layers::IgnoreHighlight;
    Colour m_FriendPlayer{0, 1, 1};
    Colour m_HostilePlayer{1, 0, 0};
};
