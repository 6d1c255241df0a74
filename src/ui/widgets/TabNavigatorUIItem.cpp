/*
 * Links a toggle with a page: turning the toggle on only raises OnOpenTab, and it is SetOpenClose
 * that sets toggle and page together.
 */
#include "ui/widgets/TabNavigatorUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Toggle.h"

void TabNavigatorUIItem::OnCreate()
{
    Component::OnCreate();
    OwnToggle();
}

Toggle& TabNavigatorUIItem::OwnToggle()
{
    // Whichever call comes first subscribes; later ones skip this, so OnNavigate is added once.
    if (!m_Toggle) // a tab bar above opens the first page before this component is created
    {
        m_Toggle = Object().Get<Toggle>();
        m_Toggle->Changed.Add(this, &TabNavigatorUIItem::OnNavigate);
    }
    return *m_Toggle;
}

void TabNavigatorUIItem::OnNavigate(bool isOpen)
{
    if (isOpen)
        OnOpenTab(m_Tab);
}

void TabNavigatorUIItem::SetOpenClose(bool isOpen)
{
    OwnToggle().SetOn(isOpen);
    // Pages hear of real changes only, so their work isn't begun or ended twice in a row.
    if (isOpen != m_Tab->IsOpen())
        isOpen ? m_Tab->Enable() : m_Tab->Disable();
}

COMPONENT(TabNavigatorUIItem)
