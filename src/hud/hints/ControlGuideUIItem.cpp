/*
 * Shows the guide that matches the device in hand and hides the others; it looks only when
 * enabled, so a later change of device waits for the next enabling.
 */
#include "hud/hints/ControlGuideUIItem.h"

#include "avatar/input/PlayDevice.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"

void ControlGuideUIItem::OnEnable()
{
    Component::OnEnable();
    const auto device = PlayDevices::Held();
    m_Touch->SetActive(device == PlayDevice::Touch);
    m_Keys->SetActive(device == PlayDevice::Keys);
    m_Gamepad->SetActive(device == PlayDevice::Gamepad);
}

COMPONENT(ControlGuideUIItem)
