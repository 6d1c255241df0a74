#include "diagnostics/console/DebugConsoleManager.h"

#include "engine/scene/ComponentClass.h"

COMPONENT(DebugConsoleManager)
COMPONENT(TestCompression)
