/*
 * Defines the static events that the class declares, from the same list.
 */
#include "ui/events/UIEventManager.h"

#define EVENT(Raise, Handler, Record) Event<const ::Record&> UIEventManager::Raise;
UI_EVENTS(EVENT)
#undef EVENT
