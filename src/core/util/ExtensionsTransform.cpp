/*
 * Tells on which side of an object another one lies, from the sign of a dot product, and walks
 * object trees recursively to tag, find and name their members.
 */
#include "core/util/ExtensionsTransform.h"

#include <glm/geometric.hpp>

LeftRight ExtensionsTransform::GetLeftRight(const Transform& source, const Transform& target)
{
    // The distance along the source's right axis: with the source at the origin and right at (1,
    // 0, 0), a target at (-2, 0, 5) gives -2, which is left.
    const float toTheRight = glm::dot(source.Right(), target.Position() - source.Position());
    if (toTheRight == 0)
        return LeftRight::None;
    return toTheRight > 0 ? LeftRight::Right : LeftRight::Left;
}

FrontBack ExtensionsTransform::GetFrontBack(const Transform& source, const Transform& target, const glm::vec3& offset)
{
    const float ahead = glm::dot(source.Forward(), target.Position() + offset - source.Position());
    if (ahead == 0)
        return FrontBack::None;
    return ahead > 0 ? FrontBack::Front : FrontBack::Back;
}

void ExtensionsTransform::Reparent(SceneObject& object, Ref<SceneObject> parent)
{
    object.SetParent(parent);
}

void ExtensionsTransform::SetTagRecursively(SceneObject& root, const std::string& tag)
{
    root.Tag = tag;
    for (const auto& child : root.Children())
        SetTagRecursively(*child, tag);
}

Ref<SceneObject> ExtensionsTransform::GetChild(const SceneObject& parent, std::string_view name)
{
    for (const auto& child : parent.Children())
    {
        if (child->Name == name)
            return child;
        if (const auto found = GetChild(*child, name))
            return found;
    }
    return {};
}

std::string ExtensionsTransform::GetPath(const SceneObject& object)
{
    const auto parent = object.Parent();
    // The object's own name is left out: for c below b below a this gives `/a/b`, and for a root
    // an empty text.
    return parent ? GetPath(*parent) + "/" + parent->Name : "";
}
