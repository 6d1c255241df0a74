/*
 * Builds an object tree from a data file in a scene of its own and hands out copies, while the
 * original stays in m_Scene.
 */
#include "engine/scene/Template.h"

#include "engine/scene/ObjectCopier.h"
#include "engine/scene/SceneBuilder.h"

Template::Template(const std::filesystem::path& file)
{
    const auto data = DataNode::ReadFile(file);
    data->Expect(DataNode::Kind::Map);
    SceneBuilder(m_Scene, data).Build();
}

Ref<SceneObject> Template::Instantiate(Ref<SceneObject> parent, const SceneObject::Preparation& prepare) const
{
    return m_Scene.Roots.front()->Copy(parent, prepare);
}

std::unique_ptr<SceneObject> Template::Make() const
{
    // Having neither parent nor scene, the copy stays inactive until it is attached.
    return ObjectCopier::Copy(*m_Scene.Roots.front());
}

std::shared_ptr<const Template> AssetKind<Template>::Read(const std::filesystem::path& file)
{
    return std::make_shared<const Template>(file);
}
