/*
 * Holds only the COMPONENT entry for Button, whose behaviour stands in its class.
 */
#include "engine/ui/Button.h"

#include "engine/scene/ComponentClass.h"

COMPONENT(Button)
