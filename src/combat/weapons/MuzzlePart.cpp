#include "combat/weapons/MuzzlePart.h"

#include "engine/scene/ComponentClass.h"

COMPONENT(MuzzlePart)
