/*
 * Holds only the component macro, as the methods of the class are inline.
 */
#include "avatar/camera/CameraDolly.h"

#include "engine/scene/ComponentClass.h"

COMPONENT(CameraDolly)
