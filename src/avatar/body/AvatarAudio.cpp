#include "avatar/body/AvatarAudio.h"

#include "engine/scene/ComponentClass.h"

COMPONENT(AvatarAudio)
