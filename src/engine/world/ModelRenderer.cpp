#include "engine/world/ModelRenderer.h"

#include "engine/model/Model.h"
#include "engine/model/Skeleton.h"
#include "engine/render/world/WorldDrawing.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"

#include <glm/ext/matrix_transform.hpp>

/// The nearest object of a name below another one, but not within other models.
static Ref<SceneObject> FindBelow(const SceneObject& object, std::string_view name)
{
    const auto children = object.Children();
    for (const auto& child : children)
        if (child->Name == name)
            return child;
    for (const auto& child : children)
        if (const auto found = child->Get<ModelRenderer>() ? nullptr : FindBelow(*child, name))
            return found;
    return {};
}

static Ref<SceneObject> MakeBelow(SceneObject& parent, const std::string& name)
{
    const auto made = SceneObject::Create(name, &parent);
    made->Layer = parent.Layer;
    return made;
}

/// Where a bone begins in a figure that stands at rest.
static glm::vec3 RestOf(const Skeleton::Bone& bone)
{
    return bone.Parent < 0 ? bone.At : bone.At + RestOf(Skeleton::Shared().Bones[bone.Parent]);
}

static glm::mat4 ToWorld(const SceneObject& object)
{
    return glm::scale(glm::translate(glm::mat4(1), object.Position()) * glm::mat4_cast(object.Rotation()),
                      object.Scale());
}

void ModelRenderer::SetModel(Asset<Model> model)
{
    m_Model = std::move(model);
    Assemble();
}

const std::vector<Ref<SceneObject>>& ModelRenderer::Bones()
{
    Assemble();
    return m_Bones;
}

Ref<SceneObject> ModelRenderer::Find(std::string_view name)
{
    Assemble();
    const bool isKnown =
        m_Model && (m_Model->Anchors.contains(name) || (m_Model->HasBones && Skeleton::Shared().Find(name)));
    return isKnown ? FindBelow(Object(), name) : nullptr;
}

void ModelRenderer::AddTo(WorldDrawing& drawing) const
{
    if (!m_Assembled || m_Assembled->Indices.empty() || Tint.a <= 0)
        return;
    auto bones = Places();
    const auto tint = Tint.Faded(ShareIn(drawing, bones));
    if (tint.a <= 0)
        return;
    const glm::vec3 first(bones.front()[3]);
    const glm::vec3 foot(first.x, std::min(Object().Position().y, first.y), first.z);
    drawing.Models.push_back({m_Assembled,
                              m_Skin,
                              std::move(bones),
                              foot,
                              tint,
                              Emission,
                              Rim,
                              Highlight,
                              {PatternOffset, PatternScale},
                              CastsShadow,
                              BlobRadius});
}

std::vector<glm::mat4> ModelRenderer::Places() const
{
    const auto place = ToWorld(Object());
    std::vector<glm::mat4> bones;
    for (const auto& bone : m_Bones) // one that is gone takes its limb along
        bones.push_back(bone ? ToWorld(*bone) : glm::scale(place, glm::vec3(0)));
    if (bones.empty())
        bones.push_back(place);
    return bones;
}

float ModelRenderer::ShareIn(const WorldDrawing& drawing, const std::vector<glm::mat4>& bones) const
{
    if (drawing.Clearance <= 0)
        return 1;
    const float share = drawing.ShareOf(bones);
    for (auto above = Object().Parent(); above; above = above->Parent())
        if (const auto bearer = above->Get<ModelRenderer>())
            return std::min(share, bearer->ShareIn(drawing, bearer->Places()));
    return share;
}

void ModelRenderer::OnCreate()
{
    Visual::OnCreate();
    Assemble();
}

void ModelRenderer::OnAnimated()
{
    Visual::OnAnimated();
    Assemble();
}

void ModelRenderer::Assemble()
{
    if (std::exchange(m_Assembled, m_Model) == m_Model)
        return;
    m_Bones.clear();
    if (m_Model && m_Model->HasBones)
        FindBones();
    if (m_Model)
        PlaceAnchors();
}

void ModelRenderer::FindBones()
{
    for (const auto& bone : Skeleton::Shared().Bones)
    {
        auto object = FindBelow(Object(), bone.Name);
        if (!object)
            object = MakeBelow(Object(), bone.Name);
        if (object->Parent().Get() == &Object() && object->LocalPosition == glm::vec3(0)) // nobody has placed it
            object->LocalPosition = RestOf(bone);
        m_Bones.push_back(object);
    }
}

void ModelRenderer::PlaceAnchors()
{
    for (const auto& [name, anchor] : m_Model->Anchors)
    {
        auto& carrier = m_Bones.empty() ? Object() : *m_Bones.at(anchor.Bone);
        auto object = FindBelow(Object(), name);
        if (!object)
            object = MakeBelow(carrier, name);
        if (std::ranges::find(m_Bones, object) != m_Bones.end())
            continue;
        if (object->Parent().Get() != &carrier)
            object->SetParent(&carrier);
        const auto& place = anchor.Place;
        const auto up = glm::normalize(glm::vec3(place[1]));
        object->LocalPosition = place[3];
        object->LocalRotation = glm::quatLookAtLH(glm::normalize(glm::vec3(place[2])), up);
    }
}

COMPONENT(ModelRenderer)
