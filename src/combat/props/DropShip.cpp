/*
 * Holds nothing but the COMPONENT line; DropShip's behaviour comes from PropBase.
 */
#include "combat/props/DropShip.h"

#include "engine/scene/ComponentClass.h"

COMPONENT(DropShip)
