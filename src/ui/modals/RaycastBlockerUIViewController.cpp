/*
 * Adds nothing but the component entry, since Show and Hide forward to the base view.
 */
#include "ui/modals/RaycastBlockerUIViewController.h"

#include "engine/scene/ComponentClass.h"

COMPONENT(RaycastBlockerUIViewController)
