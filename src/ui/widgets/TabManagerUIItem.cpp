/*
 * Keeps pages and tabs in step: a tab that is turned on raises OnOpenTab, and OpenTab then opens
 * its page and closes the rest. m_CurrentIndex survives OnDisable, so OnEnable brings back the
 * page that was open before.
 */
#include "ui/widgets/TabManagerUIItem.h"

#include "engine/scene/ComponentClass.h"

void TabManagerUIItem::OnCreate()
{
    Component::OnCreate();
    for (const auto& each : m_Tabs)
        each->OnOpenTab.Add(this, &TabManagerUIItem::OpenTab);
}

void TabManagerUIItem::OnEnable()
{
    Component::OnEnable();
    if (m_CurrentIndex < m_Tabs.size())
        OpenTab(m_Tabs[m_CurrentIndex]->Tab());
}

void TabManagerUIItem::OnDisable()
{
    Component::OnDisable();
    if (m_ApplicationQuit)
        return;
    for (const auto& each : m_Tabs)
        each->SetOpenClose(false);
}

void TabManagerUIItem::OnQuit()
{
    Component::OnQuit();
    m_ApplicationQuit = true;
}

void TabManagerUIItem::OpenTab(Ref<BaseUITab> tab)
{
    const auto open = std::ranges::find(m_Tabs, tab, [](const auto& each) { return each->Tab(); });
    // A page that belongs to no tab leaves the index alone, yet the loop below still closes all
    // the others.
    if (open != m_Tabs.end())
        m_CurrentIndex = open - m_Tabs.begin();
    for (const auto& each : m_Tabs)
        each->SetOpenClose(each->Tab() == tab);
}

COMPONENT(TabManagerUIItem)
