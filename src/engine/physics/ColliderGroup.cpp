#include "engine/physics/ColliderGroup.h"

#include "engine/scene/ComponentClass.h"

COMPONENT(ColliderGroup)
