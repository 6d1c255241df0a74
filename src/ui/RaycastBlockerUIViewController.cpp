/*
 * Applies COMPONENT to the view controller and adds no behaviour here.
 */
#include "ui/RaycastBlockerUIViewController.h"

#include "engine/scene/ComponentClass.h"

COMPONENT(RaycastBlockerUIViewController)
