#include "ui/ViewFixture.h"

COMPONENT(ProbeView)
