#include "ui/views/ViewFixture.h"

COMPONENT(ProbeView)
