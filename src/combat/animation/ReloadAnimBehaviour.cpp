/*
 * Holds only the STATE_BEHAVIOUR line; entry is handled in the header.
 */
#include "combat/animation/ReloadAnimBehaviour.h"

STATE_BEHAVIOUR(ReloadAnimBehaviour)
