/*
 * Packs a spawn point's kind, group and place into a record; the yaw loses its fraction, so 89.9
 * degrees becomes 89.
 */
#include "combat/props/PropSpawnPoint.h"

#include "core/util/Spatial.h"
#include "engine/scene/ComponentClass.h"

Models::MapPropSpawnPoint PropSpawnPoint::GetSerializableObject() const
{
    const auto position = Object().Position();
    const auto yaw = static_cast<int32_t>(Spatial::EulerAngles(Object().Rotation()).y);
    return {m_PropType, m_SpawnGroup, yaw, position.x, position.y, position.z};
}

COMPONENT(PropSpawnPoint)
