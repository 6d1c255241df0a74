#include "engine/ui/TouchArea.h"

#include "engine/scene/ComponentClass.h"

COMPONENT(TouchArea)
