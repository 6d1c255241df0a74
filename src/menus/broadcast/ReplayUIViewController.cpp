#include "menus/broadcast/ReplayUIViewController.h"

#include "engine/scene/ComponentClass.h"
#include "menus/broadcast/ReplayManager.h"

void ReplayUIViewController::OnStart()
{
    BaseUIViewController::OnStart();
    Open();
}

void ReplayUIViewController::OnUpdate()
{
    BaseUIViewController::OnUpdate();
    const auto manager = ReplayManager::Instance();
    m_LiveUI->SetActive(manager && manager->IsBroadcasting());
}

COMPONENT(ReplayUIViewController)
