#pragma once

#include "engine/base/Type.h"
#include "engine/scene/SceneObject.h"

/// Copies a tree of objects in two walks: first the objects and the plain values, then the references, which point into
/// the copy where they pointed into the original.
class ObjectCopier
{
public:
    static std::unique_ptr<SceneObject> Copy(const SceneObject& original);

private:
    static std::unique_ptr<SceneObject> CopyValues(const SceneObject& original);
    static void CopyReferences(const SceneObject& original);
    static void TurnToCopy(const Type& type, void* value);
    static void ForgetCopies(const SceneObject& original);
};
