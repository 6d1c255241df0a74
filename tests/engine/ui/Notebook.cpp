#include "engine/ui/ControlFixture.h"

COMPONENT(Notebook)
