#pragma once

// Compiled once for all files of the game, the services and the tests; engine/Precompiled.h says what belongs here.

#include "engine/Precompiled.h"
#include "engine/realtime/Message.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
