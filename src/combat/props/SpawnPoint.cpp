/*
 * Holds nothing but the COMPONENT line; SpawnPoint is plain data.
 */
#include "combat/props/SpawnPoint.h"

#include "engine/scene/ComponentClass.h"

COMPONENT(SpawnPoint)
