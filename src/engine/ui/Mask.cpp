/*
 * Makes Mask a component that adds no state or behaviour to Widget.
 */
#include "engine/ui/Mask.h"

#include "engine/scene/ComponentClass.h"

COMPONENT(Mask)
