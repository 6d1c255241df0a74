#pragma once

#include "core/text/LocalisationManager.h"
#include "engine/scene/SceneFixture.h"

/// Has a manager of texts, which haven't been loaded yet.
class LocalisationFixture : public SceneFixture
{
protected:
    Ref<LocalisationManager> m_Manager = SceneObject::Create("Texts")->Add<LocalisationManager>();
};
