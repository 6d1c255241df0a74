#pragma once

#include "engine/scene/SceneObject.h"

/// Shows one of several objects that share a place, and hides the others.
inline void ShowOnly(const Ref<SceneObject>& shown, std::initializer_list<Ref<SceneObject>> all)
{
    for (const auto& object : all)
        object->SetActive(object == shown);
}
