#include "combat/effects/Highlighter.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/world/ModelRenderer.h"

void Highlighter::Add(const SceneObject& object, bool isFriendly) const
{
    for (const auto& renderer : object.GetAllBelow<ModelRenderer>())
    {
        const SceneObject& shown = renderer->Object();
        if (shown.Layer != LayerUtil::GetLayer(m_IgnoreLayer) && std::ranges::count(m_IgnoredObjects, shown.Name) == 0)
            renderer->Highlight = GetHighlightColor(isFriendly);
    }
}

void Highlighter::Remove(const SceneObject& object)
{
    for (const auto& renderer : object.GetAllBelow<ModelRenderer>(Which::All))
        renderer->Highlight.reset();
}

void Highlighter::OnStart()
{
    MonoSingleton::OnStart();
    if (m_IgnoredObjects.empty())
        Log::Warning("Highlighter: You're ignored object list is empty. This is probably not what you want.", this);
}

COMPONENT(Highlighter)
