/*
 * Looks up the key's name when enabled, and hides the cap if that is empty, as it is without a
 * GamepadManager or with another device in hand.
 */
#include "hud/hints/KeyCapUIItem.h"

#include "avatar/input/PlayDevice.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"

void KeyCapUIItem::OnEnable()
{
    Component::OnEnable();
    const auto gamepad = GamepadManager::Instance();
    const auto key = gamepad && PlayDevices::Held() == PlayDevice::Keys ? gamepad->GetKeyName(m_Action) : "";
    m_Name->SetText(key);
    m_Cap->SetActive(!key.empty());
}

COMPONENT(KeyCapUIItem)
