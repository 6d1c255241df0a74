/*
 * Holds only the STATE_BEHAVIOUR line; the speed is reset in the header.
 */
#include "combat/animation/IdleAnimBehaviour.h"

STATE_BEHAVIOUR(IdleAnimBehaviour)
