/*
 * Sets the local position back to zero in each late update, dropping any shift from the parent
 * made earlier in the frame.
 */
#include "avatar/body/PositionStabilizer.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"

void PositionStabilizer::OnLateUpdate()
{
    Component::OnLateUpdate();
    Object().LocalPosition = {};
}

COMPONENT(PositionStabilizer)
