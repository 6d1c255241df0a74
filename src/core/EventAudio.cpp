#include "core/EventAudio.h"

#include "engine/scene/ComponentClass.h"

COMPONENT(EventAudio)
