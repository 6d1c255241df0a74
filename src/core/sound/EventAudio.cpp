#include "core/sound/EventAudio.h"

#include "engine/scene/ComponentClass.h"

COMPONENT(EventAudio)
