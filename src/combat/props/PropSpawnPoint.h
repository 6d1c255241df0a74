#pragma once

#include "engine/scene/SceneObject.h"
#include "web/records/Maps.h"

/// Marks a place of a map where a room may put a prop.
class PropSpawnPoint : public Component
{
public:
    /// The prop's kind in the catalogue.
    const std::string& PropType() const { return m_PropType; }

    /// The place as the web API wants it.
    Models::MapPropSpawnPoint GetSerializableObject() const;

    DESCRIBE_AFTER(Component, PropSpawnPoint, m_PropType, m_SpawnGroup)

private:
    std::string m_PropType;
    std::string m_SpawnGroup;
};
