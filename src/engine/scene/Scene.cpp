#include "engine/scene/Scene.h"

#include "engine/scene/EventBinding.h"

void Scene::Attach(std::unique_ptr<SceneObject> root)
{
    auto& attached = *root;
    attached.m_Parent = nullptr;
    attached.m_Scene = this;
    Roots.push_back(std::move(root));
    attached.Refresh();
}

Ref<SceneObject> Scene::Find(std::string_view path) const
{
    return SceneObject::FindAmong(Roots, path);
}

void Scene::Run()
{
    IsRunning = true;
    for (auto* root : SceneObject::Now(Roots))
        root->Refresh();
}

std::vector<std::unique_ptr<SceneObject>> Scene::End()
{
    const auto findNext = [this] {
        return std::ranges::find(Roots, false, [](auto& root) { return root->m_IsEnding; });
    };
    for (auto next = findNext(); next != Roots.end(); next = findNext()) // last callbacks may still move objects
        (*next)->EndTree();
    return std::exchange(Roots, {});
}
